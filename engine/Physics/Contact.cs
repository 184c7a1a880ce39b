namespace Diorama;

/// <summary>Two solid colliders that touch, as one of them sees it.</summary>
/// <param name="Self">The own collider.</param>
/// <param name="Point">Where they touch; the first point when there are several.</param>
public readonly record struct Contact(Collider Self, Collider Other, Vector3 Point, Vector3 Normal);

/// <summary>What a ray met first.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
