namespace Mabbo.BoatTrip;

/// <summary>Rows of round waves, as on the stage of a toy theatre: each rises and sinks in its own time, and they run past a boat that sails.</summary>
public class RollingSea : TextureScroller
{
    public const float HORIZON = 40;

    private const float wave = 3.4f, width = 61.2f, period = 4.2f;

    /// <summary>Low in front, so that nothing is hidden.</summary>
    private static Model Row(float height, uint water, uint crest) => Model.Shared("Waves", (height, water, crest), kit =>
    {
        kit.Paint(water, .75f).Dye = p => Palette.Mix(water, crest, (p.Y / height - .35f) * 1.1f);
        kit.At(0, 0, 0).Deform(p =>
        {
            float along = .5f + .5f * MathF.Cos(p.X * MathF.Tau / wave), across = MathF.Cos(Math.Clamp(p.Z, -1, 1) * MathF.PI / 2);
            // Pointed at the top and a little ahead of its foot, like a curl.
            float rise = MathF.Pow(along, 1.6f) * across;
            return p + new Vector3(-.35f * rise, height * rise - .06f, 0);
        }, () => kit.Sheet(width, 2, .26f));
        kit.Dye = null;
    });

    /// <summary>For water that lies from <paramref name="near"/> to the horizon; the waves take on its colours.</summary>
    /// <param name="rows">Where each row is, and how high.</param>
    public static Template<RollingSea> Of(float near, uint shallow, uint deep, uint crest, params (float Z, float Height)[] rows) =>
        new("Rolling sea", (sea, parts) =>
        sea.rows = [.. rows.Select(row =>
            parts.Add(Row(row.Height, Palette.Mix(shallow, deep, (HORIZON - row.Z) / ((HORIZON - near) * .6f)), crest), new(0, 0, row.Z)))]);

    public Transform[] rows = [];

    private float way;

    protected override void Awake() { }

    protected override void Update()
    {
        way = Motion.Repeat(way + scrollSpeed.X * wave * Time.StepSeconds, wave);
        for (int i = 0; i < rows.Length; i++)
        {
            float turn = Time.Now * MathF.Tau / period + i * 2.1f;
            rows[i].LocalPosition = new(.3f * MathF.Sin(turn) + i * .37f * wave - way, .07f * MathF.Cos(turn), rows[i].LocalPosition.Z);
        }
    }
}
