namespace Mabbo.Effects;

/// <summary>Blades of grass, or whatever else the ground is made of, fly up where a finger touches it and nothing else there answers.</summary>
public sealed class TappableLawn : Component
{
    private static readonly Model blade = new("Blade", kit => kit.Paint(Palette.Leaf, .3f).At(0, 0, 0).Ball(.5f, .1f, .12f, 2));

    private static readonly Template<ParticleSystem> flying = new("Blades", (blades, _) =>
    {
        (blades.PlaysAtOnce, blades.RateOverTime) = (false, 0);
        (blades.Source, blades.Reach, blades.Angle) = (Source.Disc, new(.3f, 0, .3f), 40);
        blades.Size = (.2f, .34f);
        blades.Speed = (2.4f, 4);
        blades.Gravity = 11;
        blades.Lifetime = (.5f, .75f);
        blades.Spin = (-400, 400);
    });

    public static readonly Template<TappableLawn> Template = Of("Grass", blade, SFX.emb_bush_rustle_tap);

    /// <summary>Ground of another kind.</summary>
    public static Template<TappableLawn> Of(string name, Model piece, string sound) => new($"{name} under the finger", (lawn, parts) =>
    {
        (lawn.blades, lawn.sound) = (parts.Add(flying), sound);
        lawn.blades.Mesh = piece.Mesh;
    });

    private const int count = 7;

    public ParticleSystem blades;
    public string sound;
    /// <summary>Where the lawn ends, as far as fingers are concerned.</summary>
    public float depth = 9;

    protected override void Update()
    {
        foreach (var finger in Finger.All)
        {
            if (!finger.HasJustCome || finger.Pressed != null || finger.Over is RectTransform) continue;
            var place = finger.Point;
            if (!finger.TryGetPointOn(new Plane(Vector3.UnitY, 0), ref place) || place.Z > depth) continue;
            blades.Transform.Position = place;
            blades.Emit(count);
            Sounds.Play(sound, blades);
        }
    }
}
