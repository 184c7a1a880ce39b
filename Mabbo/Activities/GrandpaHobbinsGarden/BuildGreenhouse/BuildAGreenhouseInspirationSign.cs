using Mabbo.Touchables;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Shows what can be built: small on its post, or large across the screen.</summary>
public class BuildAGreenhouseInspirationSign : Component, IInspirationPrompt
{
    private const float TRANSITION_TIME = 1.25f, flipTime = .5f, timeToStudy = 3.75f;

    public ChallengeBrickBuildingController brickBuildingController;
    public MabboTouchInput touchInput;
    /// <summary>The small place and the large one.</summary>
    public Transform signTransform, screenTransform;
    public SpriteRenderer inspirationSprite;
    /// <summary>Behind the large picture.</summary>
    public SpriteRenderer screenBG;
    public GreenhouseSignCard card;
    public Colour clearColor = Colour.White.Fade(0);

    private bool isAtSign = true;
    /// <summary>Large because a child wanted to see it.</summary>
    private bool isCalled;

    public event Action? OnShownLarge;

    public bool IsLarge => !isAtSign;

    protected override void Awake()
    {
        brickBuildingController.OnBuildCompleted += PauseInteractivity;
        brickBuildingController.OnBuildCompleted += ShowSmall;
    }

    public void PauseInteractivity() => touchInput.IsTappable = false;
    public void ResumeInteractivity() => touchInput.IsTappable = true;

    /// <summary>Not while everybody is happy about a finished house: nobody would see it.</summary>
    public void ShowLarge()
    {
        if (!isAtSign || brickBuildingController.BuildCompleted) return;
        isAtSign = false;
        OnShownLarge?.Invoke();
        this.PlayFlat(SFX.tqw_greenhouse_sign_ontap_01);
        MoveSprite(screenTransform, () => this.PlayFlat(SFX.tqw_greenhouse_ui_house_appear));
        ShowCard(Colour.White, isTouchable: true);
    }

    public void ShowSmall()
    {
        if (isAtSign) return;
        isAtSign = true;
        isCalled = false;
        this.PlayFlat(SFX.tqw_greenhouse_sign_ontap_02);
        MoveSprite(signTransform, HangStraight);
        ShowCard(clearColor, isTouchable: false);
    }

    /// <summary>For whoever wants to see what is behind it. The first picture everybody may study.</summary>
    public void MakeWay()
    {
        if (touchInput.IsTappable) ShowSmall();
    }

    /// <summary>Whoever plays on beside the picture that he has called has seen it. What comes by itself stays until it has been studied.</summary>
    public void HandleTapBeside(ITouchable touchable)
    {
        if (isCalled) MakeWay();
    }

    public void Toggle()
    {
        if (IsLarge)
        {
            ShowSmall();
            return;
        }
        ShowLarge();
        isCalled = IsLarge;
    }

    /// <summary>Look here!</summary>
    public void CTA()
    {
        if (isAtSign) this.Wobble();
    }

    public void ChangePrompt(VantroChallengeBuildDefinition challengeBuildDefinition)
    {
        ResumeInteractivity();
        new Sequence(this)
            .Append(inspirationSprite.ScaleTo(0, flipTime, Ease.InCirc))
            .Append(() => inspirationSprite.Sprite = PictureOf(challengeBuildDefinition))
            .Append(inspirationSprite.ScaleTo(1, flipTime, Ease.OutCirc))
            .Append(ShowLarge).Interval(timeToStudy)
            .Append(ShowSmall).Interval(TRANSITION_TIME)
            .Append(() => this.Wobble());
    }

    /// <summary>As large as the board of the sign.</summary>
    public static Sprite PictureOf(VantroChallengeBuildDefinition model) =>
        new(model.InspirationImage, dotsPerUnit: MathF.Max(model.InspirationImage.Width, model.InspirationImage.Height) / GreenhouseSign.PICTURE);

    private void ShowCard(Colour colour, bool isTouchable)
    {
        Tween.KillAll(screenBG);
        screenBG.ColourTo(colour, TRANSITION_TIME);
        card.IsTouchable = isTouchable;
    }

    /// <summary>The sign may have wobbled while the picture was on its way.</summary>
    private void HangStraight() =>
        (inspirationSprite.Transform.LocalPosition, inspirationSprite.Transform.LocalRotation) = (signTransform.LocalPosition, signTransform.LocalRotation);

    private void MoveSprite(Transform target, Action? onComplete = null)
    {
        Tween.KillAll(inspirationSprite);
        var way = new Sequence(inspirationSprite).Append(inspirationSprite.MoveTo(target.Position, TRANSITION_TIME))
            .Join(inspirationSprite.RotateTo(target.EulerAngles, TRANSITION_TIME)).Join(inspirationSprite.ScaleTo(target.LocalScale, TRANSITION_TIME));
        if (onComplete != null) way.OnComplete(onComplete);
    }
}

/// <summary>A tap on the sign makes its picture large or small.</summary>
public class BuildAGreenHouseSignTappingStrategy : AbstractTappingStrategy
{
    public BuildAGreenhouseInspirationSign inspirationSign;

    public override void Execute() => inspirationSign.Toggle();
}
