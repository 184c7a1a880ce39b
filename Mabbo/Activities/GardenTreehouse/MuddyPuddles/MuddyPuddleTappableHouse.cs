namespace Mabbo.GardenTreehouse;

/// <summary>A tap on the house switches its lights on and off.</summary>
public class MuddyPuddleTappableHouse : AbstractTappable
{
    public MeshRenderer houseRenderer;
    /// <summary>Its panes: with light behind them, then dark.</summary>
    public List<Model> houseSprites = [];
    public string onLightsOnTapSound = "sfx_emb_clickselect_01";
    public string onLightsOffTapSound = "sfx_emb_clickselect_02";
    public bool isLightOn = true;

    private int currentSpriteIndex;

    protected override void HandleTap()
    {
        isLightOn = !isLightOn;
        PlaySound();
        currentSpriteIndex = (currentSpriteIndex + 1) % houseSprites.Count;
        houseRenderer.Mesh = houseSprites[currentSpriteIndex].Mesh;
    }

    /// <summary>The sound of its present light.</summary>
    public void PlaySound() => Sounds.Play(isLightOn ? onLightsOnTapSound : onLightsOffTapSound);
}
