/*
 * Turns gestures on the screen into events on things in the world. A press casts a ray through the
 * camera and holds what it hits; release, long press and drag then refer to the held thing without
 * a new ray. Releasing moves it to lastObject, where a tap that follows picks it up. Press,
 * release and tap reach both the listeners of this service and the IRaycastTarget components of
 * the thing.
 */
using Quillamar.Events;

namespace Quillamar.Inputs.Services;

/// <summary>A component that wants to know what fingers do to its thing.</summary>
public interface IRaycastTarget
{
    event Action Pressed;
    event Action Released;
    event Action Tapped;
    event Action<TouchInfo> Drag;
    void OnPressed();
    void OnReleased();
    void OnTapped();
    void OnDrag(TouchInfo touch);
}

public interface IInputRaycastService
{
    IEventRegister<Transform> RaycastPressed { get; }
    IEventRegister<Transform> RaycastReleased { get; }
    IEventRegister<Transform> RaycastTapped { get; }
    IEventRegister<Transform?> RaycastLongPressed { get; }
    IEventRegister<Transform, TouchInfo> RaycastDragBegan { get; }
    void SetCamera(Camera? newCamera);
    Ray GetRayFromScreenPosition(Vector2 point);
    void ForceCurrentObject(Transform? thing, int touchId);
}

/// <summary>Finds the things of the world that gestures are meant for.</summary>
public class InputRaycastService : IInputRaycastService
{
    private const float rayLength = 500;

    private readonly IInputGestureService inputGestureService;
    private readonly EventSlot<Transform> onRaycastPressed = new(), onRaycastReleased = new(), onRaycastTapped = new();
    private readonly EventSlot<Transform?> onRaycastLongPressed = new();
    private readonly EventSlot<Transform, TouchInfo> onRaycastDragBegan = new();
    private Camera? camera;
    private int hittableLayers = Layers.All;
    /// <summary>
    /// What is held now, and what was let go last; the second is kept for a tap that may follow the
    /// release.
    /// </summary>
    private Transform? currentObject, lastObject;

    /// <summary>
    /// From here on the gesture service calls this object, until RemoveGestureListeners is called.
    /// </summary>
    public InputRaycastService(IInputGestureService inputGestureService)
    {
        this.inputGestureService = inputGestureService;
        inputGestureService.Pressed.AddListener(HandlePressed);
        inputGestureService.Released.AddListener(HandleReleased);
        inputGestureService.Tapped.AddListener(HandleTapped);
        inputGestureService.LongPressed.AddListener(HandleLongPressed);
        inputGestureService.DragBegan.AddListener(HandleDragBegan);
    }

    public virtual IEventRegister<Transform> RaycastPressed => onRaycastPressed;
    public virtual IEventRegister<Transform> RaycastReleased => onRaycastReleased;
    public virtual IEventRegister<Transform> RaycastTapped => onRaycastTapped;
    public virtual IEventRegister<Transform?> RaycastLongPressed => onRaycastLongPressed;
    public virtual IEventRegister<Transform, TouchInfo> RaycastDragBegan => onRaycastDragBegan;

    // Waits for its first user.
    public void RemoveGestureListeners()
    {
        inputGestureService.Pressed.RemoveListener(HandlePressed);
        inputGestureService.Released.RemoveListener(HandleReleased);
        inputGestureService.Tapped.RemoveListener(HandleTapped);
        inputGestureService.LongPressed.RemoveListener(HandleLongPressed);
        inputGestureService.DragBegan.RemoveListener(HandleDragBegan);
    }

    /// <summary>
    /// Null leaves the present camera in place. The mask is copied, so a later change to the
    /// camera's mask counts after the camera is set again.
    /// </summary>
    public virtual void SetCamera(Camera? newCamera)
    {
        if (newCamera != null) (camera, hittableLayers) = (newCamera, newCamera.Mask);
    }

    /// <summary>
    /// Works before any camera was set, by using the main one.
    /// </summary>
    public virtual Ray GetRayFromScreenPosition(Vector2 point) => (camera ?? Camera.Main).RayThrough(point);

    /// <summary>Lets go of what was held and holds this instead.</summary>
    public virtual void ForceCurrentObject(Transform? thing, int touchId)
    {
        // The old thing hears its release before the new one is held. The new one gets no press
        // event.
        Release();
        currentObject = thing;
    }

    private void HandlePressed(TouchInfo touch)
    {
        // No camera was set yet, or it has been destroyed: the main one takes over together with
        // its layers.
        if (!camera.Exists()) SetCamera(Camera.Main);
        currentObject = PhysicsWorld.RayCast(GetRayFromScreenPosition(touch.currentPosition), out var hit, rayLength, hittableLayers)
            ? hit.Collider.Transform : null;
        // A press on empty ground raises no event here, but it does clear what was held.
        if (currentObject == null) return;
        onRaycastPressed.Trigger(currentObject);
        foreach (var target in currentObject.All<IRaycastTarget>())
        {
            target.OnPressed();
            // The touch is handed over right at the press, so that a target knows from the start
            // which finger to follow.
            target.OnDrag(touch);
        }
    }

    private void HandleReleased(TouchInfo touch) => Release();

    /// <summary>
    /// Also serves ForceCurrentObject. The held thing is cleared before anybody is told, and one
    /// that was destroyed in the meantime gets no events.
    /// </summary>
    private void Release()
    {
        (lastObject, currentObject) = (currentObject, null);
        if (!lastObject.Exists()) return;
        onRaycastReleased.Trigger(lastObject);
        foreach (var target in lastObject.All<IRaycastTarget>()) target.OnReleased();
    }

    private void HandleTapped(TouchInfo touch)
    {
        // Relies on Released having come first. The thing is taken out at once, so one release
        // serves one tap.
        var tapped = lastObject;
        lastObject = null;
        if (!tapped.Exists()) return;
        onRaycastTapped.Trigger(tapped);
        foreach (var target in tapped.All<IRaycastTarget>()) target.OnTapped();
    }

    /// <summary>
    /// Unlike the other events this one is raised over empty ground too, with null, so listeners
    /// must check.
    /// </summary>
    private void HandleLongPressed(TouchInfo touch) => onRaycastLongPressed.Trigger(currentObject);

    private void HandleDragBegan(TouchInfo touch)
    {
        // A drag that started on empty ground, or whose thing is gone, is not reported.
        if (currentObject.Exists()) onRaycastDragBegan.Trigger(currentObject, touch);
    }
}
