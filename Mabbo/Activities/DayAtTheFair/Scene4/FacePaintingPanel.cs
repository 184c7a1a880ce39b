/*
 * Runs one turn of painting. Open picks a design by chance, shows only the sitter's portrait and
 * hands both to the screen; NextConfiguration moves on through the designs; Close puts the picture
 * on the sitter and tells the listeners. The current index also decides which style Close hands
 * over. Designs and portraits have to be filled in before Open.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A large mirror in which somebody's face is painted. A button changes who one is painted as; the check mark ends it.</summary>
public class FacePaintingPanel : InterfacePart
{
    public List<FacePaintConfiguration> facePaints = [];
    public FacePaintingScreen facePaintingScreen;
    public RectTransform facePaintingButtonRect;
    /// <summary>Whom one sees in the mirror.</summary>
    public Dictionary<FacePaintingTottle, FacePaintingPortrait> portraits = [];

    private FacePaintingTottle targetTottle = null!;
    private int currentConfigurationIndex;

    /// <summary>The painting is on the face.</summary>
    public event Action? OnClose;

    public bool IsOpen => IsActiveAndEnabled;
    public IEnumerable<ITouchable> Touchables => [facePaintingScreen];

    protected override void Awake()
    {
        Get<Canvas>()!.Camera = Camera.Main;
        // Being active is what IsOpen reads, so the panel starts out closed.
        Transform.Active = false;
    }

    public void Open(FacePaintingTottle tottle)
    {
        currentConfigurationIndex = Dice.Range(0, facePaints.Count);
        targetTottle = tottle;
        targetTottle.IsTouchable = false;
        targetTottle.IsBeingPainted = true;
        Transform.Active = true;
        foreach (var (owner, portrait) in portraits) portrait.Transform.Active = owner == tottle;
        facePaintingScreen.Portrait = portraits[tottle];
        facePaintingScreen.SetImageForPainting(facePaints[currentConfigurationIndex]);
        // The shown design was prepared and waited for just above; the others are now made in the
        // background, ready for NextConfiguration.
        facePaintingScreen.Prepare(facePaints);
    }

    public void NextConfiguration()
    {
        // Starts over after the last: with three designs, 2 is followed by 0.
        currentConfigurationIndex = (currentConfigurationIndex + 1) % facePaints.Count;
        facePaintingScreen.SetImageForPainting(facePaints[currentConfigurationIndex], doesTurn: true);
    }

    public void Close()
    {
        // Leaving the scene calls this too, even when nobody is being painted.
        if (!IsOpen) return;
        var style = facePaints[currentConfigurationIndex].style;
        targetTottle.IsTouchable = true;
        targetTottle.IsBeingPainted = false;
        // Comes before OnClose, whose listeners ask who is painted already.
        targetTottle.SetFacePaintTexture(facePaintingScreen.GetFinalOutputTexture(style), style);
        OnClose?.Invoke();
        Transform.Active = false;
        if (this.IsShown) Sounds.Play(SFX.daf_facepainting_done);
    }

    public void InviteToPlay()
    {
        Sounds.Play(SFX.emb_prompt);
        facePaintingScreen.InviteToPlay();
        facePaintingButtonRect.Wobble();
    }
}
