using Mabbo.Audio;

namespace Mabbo.CollectableHunt;

/// <summary>Something that hides in the scenes of a playset, until a tap collects it.</summary>
public class CollectableHuntItem : AbstractTappable
{
    /// <summary>What is seen of it.</summary>
    public Transform group;
    public Picture collectableCounterSprite;
    public List<Picture> collectableSprites;
    public AudioPlayer collectionSFX;

    public event Action<CollectableHuntItem>? OnCollect;

    /// <summary>What its place in the row of counters shows.</summary>
    public Picture CollectableCounterSprite => collectableCounterSprite;
    /// <summary>What the star shows.</summary>
    public IReadOnlyList<Picture> CollectableSprites => collectableSprites;

    protected override void Awake()
    {
        base.Awake();
        Hide();
    }

    protected override void HandleTap()
    {
        // One star at a time: a second finger has to wait.
        if (CollectableHuntController.Instance is not { IsShowingStar: true }) Collect();
    }

    public void SetPosition(Transform hiddenPosition)
    {
        Transform.SetParent(hiddenPosition, keepPlace: false);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        Reveal();
    }

    public void Reveal()
    {
        Transform.Active = true;
        IsTappable = true;
        group.LocalScale = Vector3.Zero;
        group.ScaleTo(1, seconds: Dice.Range(.5f, 1), Ease.OutBack);
    }

    public void Hide() => Transform.Active = false;

    public void Collect()
    {
        Hide();
        collectionSFX.PlayAudio2D();
        IsTappable = false;
        OnCollect?.Invoke(this);
    }

    /// <summary>Sways, so that the child sees it.</summary>
    public void HandleTimeout() => group.PunchRotation(new(0, 0, Dice.Value >= .5f ? 15 : -15), seconds: .8f, vibrato: 6);
}
