namespace Diorama;

// Where the thing is: relative to its parent, and in the world.
public partial class Transform
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    private bool moved = true;
    private Matrix4x4 toWorld;
    private Vector3 position, scale;
    private Quaternion rotation;

    /// <summary>Grows whenever its place in the world may have changed since that was last read.</summary>
    public int Moves { get; private set; }

    public Vector3 LocalPosition { get => localPosition; set { if (IsDestroyed || localPosition == value) return; localPosition = value; MarkMoved(); } }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            // Whoever turns it each time to where it already looks does not move it.
            value = Quaternion.Normalize(value);
            if (IsDestroyed || localRotation == value) return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale { get => localScale; set { if (IsDestroyed || localScale == value) return; localScale = value; MarkMoved(); } }

    /// <summary>Degrees about x, y and z, turned about z, then x, then y; read back in 0 to 360.</summary>
    public Vector3 LocalEulerAngles { get => localRotation.ToEuler(); set => LocalRotation = Motion.Euler(value); }

    public Vector3 Position
    {
        get { Settle(); return position; }
        set => LocalPosition = parent == null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Settle(); return rotation; }
        set => LocalRotation = parent == null ? value : Quaternion.Inverse(parent.Rotation) * value;
    }

    public Vector3 EulerAngles { get => Rotation.ToEuler(); set => Rotation = Motion.Euler(value); }

    /// <summary>Its size in the world; exact as long as no turned thing hangs below an unevenly scaled one.</summary>
    public Vector3 Scale
    {
        get { Settle(); return scale; }
        set
        {
            var above = parent?.Scale ?? Vector3.One;
            LocalScale = new(Divide(value.X, above.X), Divide(value.Y, above.Y), Divide(value.Z, above.Z));
            static float Divide(float a, float b) => b == 0 ? 0 : a / b;
        }
    }

    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = Motion.LookRotation(value); }
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>From its own measures to those of the world.</summary>
    public Matrix4x4 ToWorldMatrix { get { Settle(); return toWorld; } }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, ToWorldMatrix);

    public Vector3 ToLocal(Vector3 worldPoint)
    {
        // A thing of size zero has no inside: everything is at its middle.
        return Matrix4x4.Invert(ToWorldMatrix, out var inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;
    }

    /// <summary>Turns a direction of its own into one of the world, without its size.</summary>
    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public void SetPlace(Vector3 worldPosition, Quaternion worldRotation)
    {
        Position = worldPosition;
        Rotation = worldRotation;
    }

    public void LookAt(Vector3 worldPoint) => Rotation = Motion.LookRotation(worldPoint - Position);

    /// <summary>Turns it by degrees about x, y and z, in its own measures or in those of the world.</summary>
    public void Turn(Vector3 degrees, bool inWorld = false)
    {
        var turn = Motion.Euler(degrees);
        if (inWorld) Rotation = turn * Rotation;
        else LocalRotation *= turn;
    }

    private void Settle()
    {
        if (!moved) return;
        var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        local.Translation = localPosition;
        if (parent == null)
        {
            toWorld = local;
            position = localPosition;
            rotation = localRotation;
            scale = localScale;
        }
        else
        {
            parent.Settle();
            toWorld = local * parent.toWorld;
            position = toWorld.Translation;
            rotation = Quaternion.Normalize(parent.rotation * localRotation);
            scale = parent.scale * localScale;
        }
        moved = false;
    }

    private void MarkMoved(bool always = false)
    {
        // Whoever is marked already has marked all below it.
        if (moved && !always) return;
        moved = true;
        Moves++;
        foreach (var child in children) child.MarkMoved(always);
    }
}
