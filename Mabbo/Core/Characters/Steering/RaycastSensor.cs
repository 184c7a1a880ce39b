namespace Mabbo.AI;

/// <summary>What a ray of the sensor has met.</summary>
/// <param name="TimeStamp">For whoever keeps it; the sensor knows no time.</param>
public readonly record struct SensorData(string Name, string Tag, int Layer, Transform Transform, Vector3 Position, float Distance, long TimeStamp = 0)
{
    public override string ToString() => $"[SensorData] Name=({Name}), Tag=({Tag}), Transform=({Transform}), Position=({Position})";
}

/// <summary>The same thing is the same find, wherever a ray has met it.</summary>
public sealed class SensorDataEqualityComparer : IEqualityComparer<SensorData>
{
    public bool Equals(SensorData a, SensorData b) => a.Transform == b.Transform;
    public int GetHashCode(SensorData data) => data.Transform.GetHashCode();
}

/// <summary>Feels what lies ahead with a fan of rays. Each thing is told once.</summary>
public class RaycastSensor : Component
{
    private static readonly SensorDataEqualityComparer sameThing = new();

    /// <summary>The layers that it feels, as a mask.</summary>
    public int layerMask = Layers.All;
    public int raysPerDirection = 1;
    public int maxRayDegrees = 45;
    public float rayLength = 10;
    public float startVerticalOffset;
    public float endVerticalOffset;

    public virtual List<SensorData> CollectSensorData()
    {
        var found = new List<SensorData>();
        Feel(0);
        float step = maxRayDegrees / (float)Math.Max(1, raysPerDirection);
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < raysPerDirection; i++) Feel(side * (maxRayDegrees - i * step));
        return found;

        void Feel(float degrees)
        {
            var direction = Vector3.Transform(Transform.Forward, Motion.Around(Transform.Up, degrees));
            var way = direction * rayLength + Vector3.UnitY * (endVerticalOffset - startVerticalOffset);
            var ray = new Ray(Transform.Position + Vector3.UnitY * startVerticalOffset, way.Normalised());
            if (!PhysicsWorld.RayCast(ray, out var hit, rayLength, layerMask)) return;
            var thing = hit.Collider.Transform;
            var data = new SensorData(thing.Name, thing.Tag, thing.Layer, thing, hit.Point, hit.Distance);
            if (!found.Contains(data, sameThing)) found.Add(data);
        }
    }
}
