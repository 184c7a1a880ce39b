/*
 * Turns a tap or a pull on a picture into a toy in the scene. Both ways, and ForceSpawnElement, go
 * through CreateNewElement, which places the toy on the controller's SpawnPlane, moves on to the
 * next prefab and raises OnItemSpawned. The toy is then initialized and, if a finger took it,
 * given that finger. SetData must have supplied the controller before any of this, and taps and
 * pulls count only after EnableUI.
 */
namespace Mabbo.UI;

/// <summary>A toy in the cloud: its picture, and what comes out when it is taken. Several take turns.</summary>
public class CloudDispenserUIElement : InterfacePart, IDataSetter<CloudDispenserController>
{
    public sealed record Spawnable(ITemplate<IPart> SpawnableTransform, Picture Sprite);

    private const float unavailableAlpha = .55f, popTime = .325f, fadeTime = .3f;

    /// <summary>
    /// Needs at least one entry: the toy is taken by index, and the turn is counted modulo the
    /// length of the list.
    /// </summary>
    public List<Spawnable> prefabs = [];
    public string spawnBrickSFX = SFX.emb_item_spawn;

    protected CloudDispenserController cloudDispencerController;
    protected Camera mainCam;
    protected Image image;
    protected Vector3 baseImageScale = Vector3.One;
    /// <summary>Whose turn it is.</summary>
    protected int prefabCount;
    private Routine? popRoutine, fadeRoutine;

    /// <summary>Something has come out, before any finger has it.</summary>
    public event Action<Transform>? OnItemSpawned;
    /// <summary>It is about to be given its first touch.</summary>
    public event Action<Transform>? OnInitializeItem;

    public bool IsUIEnabled { get; protected set; }

    protected override void Awake()
    {
        image = Get<Image>()!;
        mainCam = Camera.Main;
    }

    /// <summary>
    /// The size that the pop grows back to, so a scale set after this is lost with the next toy.
    /// </summary>
    protected override void Start() => baseImageScale = Transform.LocalScale;

    public virtual void SetData(CloudDispenserController controller) => cloudDispencerController = controller;

    public virtual void EnableUI()
    {
        if (IsUIEnabled) return;
        IsUIEnabled = true;
        // The second value is for a hidden element, which gets its alpha at once instead of
        // fading.
        Fade(1, whenHidden: 1);
    }

    public virtual void DisableUI()
    {
        if (!IsUIEnabled) return;
        IsUIEnabled = false;
        // Seen, it fades to .55 and remains visible; hidden, it is set to 0.
        Fade(unavailableAlpha, whenHidden: 0);
    }

    /// <summary>Wiggles: take me!</summary>
    public virtual void HandleTimeout() => this.PunchRotation(new(0, 0, 35), seconds: .6f, vibrato: 8, elasticity: .8f);

    protected override void OnPointerClick(Finger finger)
    {
        if (!IsUIEnabled) return;
        cloudDispencerController.ResetTimeout();
        if (CreateNewElement(finger.Position) is { } item) TransferClick(finger, item);
    }

    public virtual void DragOut(Finger finger)
    {
        if (!IsUIEnabled) return;
        cloudDispencerController.ResetTimeout();
        if (CreateNewElement(finger.Position) is { } item) TransferDrag(finger, item);
    }

    /// <summary>
    /// Doesn't ask IsUIEnabled, so a toy can be had from a disabled element too. Gives null when
    /// the point on the screen doesn't meet the plane.
    /// </summary>
    public virtual Transform? ForceSpawnElement(Vector2 screenPosition)
    {
        cloudDispencerController.ResetTimeout();
        var item = CreateNewElement(screenPosition);
        if (item != null) InitializeItem(item);
        Sounds.Play(spawnBrickSFX);
        return item;
    }

    /// <summary>Puts the next toy into the scene, where the eye sees the point of the screen.</summary>
    protected virtual Transform? CreateNewElement(Vector2 screenPosition)
    {
        var place = Vector3.Zero;
        // Leaves before the turn moves on, so a miss uses up no toy and the picture stays right.
        if (!GeometryClasses.TryGetPlaneAndRayIntersectionPoint(cloudDispencerController.SpawnPlane, mainCam.RayThrough(screenPosition), ref place))
            return null;
        var item = Scene.Create(prefabs[prefabCount].SpawnableTransform, at: place).Transform;
        // The picture always shows the toy that comes next. With three prefabs the turns go 0, 1,
        // 2, 0; with one, it stays the same.
        prefabCount = (prefabCount + 1) % prefabs.Count;
        image.Picture = prefabs[prefabCount].Sprite;
        // Grows from a fifth to full size with a bump on top. For a base scale of 1 it is .2 at
        // the start, .6 + .5 = 1.1 halfway and 1 at the end.
        StartRoutine(ref popRoutine, Utils.DoActionForDuration(popTime, t =>
            Transform.LocalScale = Vector3.Lerp(.2f * baseImageScale, baseImageScale, t) + new Vector3(.5f * MathF.Sin(MathF.PI * t))));
        OnItemSpawned?.Invoke(item);
        return item;
    }

    protected virtual void InitializeItem(Transform item) => OnInitializeItem?.Invoke(item);

    /// <summary>The tap counts for what came out.</summary>
    protected virtual void TransferClick(Finger finger, Transform item)
    {
        // A toy without touch input stays in the scene, but is neither initialized nor heard.
        if (item.Get<MabboTouchInput>() is not { } touch) return;
        InitializeItem(item);
        Sounds.Play(spawnBrickSFX);
        touch.Tap(finger);
    }

    /// <summary>The finger goes on dragging what came out.</summary>
    protected virtual void TransferDrag(Finger finger, Transform item)
    {
        if (item.Get<MabboTouchInput>() == null) return;
        // Listeners of OnInitializeItem prepare the toy here, so it has to happen before the
        // finger is handed over.
        InitializeItem(item);
        Sounds.Play(spawnBrickSFX);
        finger.HandTo(item);
    }

    /// <summary>
    /// Each step starts from the present alpha, not from the first one, so the fade runs ahead of a
    /// straight line and also carries on smoothly from an interrupted one. At t = 1 it lands on the
    /// target.
    /// </summary>
    protected virtual IEnumerator FadeCoroutine(float targetAlpha) =>
        Utils.DoActionForDuration(fadeTime, t => image.Alpha = Motion.Lerp(image.Alpha, targetAlpha, t));

    protected void Fade(float alpha, float whenHidden)
    {
        // Stopped in either case, or a fade still running would write over the alpha set below.
        StopRoutine(ref fadeRoutine);
        if (Transform.IsActive) StartRoutine(ref fadeRoutine, FadeCoroutine(alpha));
        else image.Alpha = whenHidden;
    }
}
