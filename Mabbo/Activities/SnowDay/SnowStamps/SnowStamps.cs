using Mabbo.Audio;
using Mabbo.Stickers;

namespace Mabbo.SnowDay;

/// <summary>All stamps in the order in which they lie in the tray. The shape of a stamp is also that of its print.</summary>
public static class SnowStamps
{
    private sealed record Stamp(string Name, uint Colour, Vector2[][] Pressed, params Vector2[][] Raised)
    {
        /// <summary>Whose head it wears, and what that says when it is pressed.</summary>
        public (Figure Figure, string Greeting)? Friend { get; init; }

        public Snapshot Photo => field ??= Snapshot.CutOut($"SnowDay/stamps/{Name}", Put, size: 420);

        public SnowPrint Print => field ??= new(Pressed, Raised);

        private void Put(SetBuilder set)
        {
            set.Place(SnowStampModels.Block(Name, Colour, Pressed, showsShape: Friend == null), yaw: 180);
            if (Friend is not { } friend) return;
            var bust = set.Figure<Bust>(friend.Figure);
            (bust.neck, bust.size) = (new(0, -.62f, -.75f), .92f);
        }
    }

    private static readonly Stamp[] stamps =
    [
        new("zindle", Palette.Coral, [Outline.Oval(.84f, .70f).Moved(0, -.12f), Outline.Circle(.36f).Moved(-.64f, .50f), Outline.Circle(.36f).Moved(.64f, .50f)],
            Outline.Circle(.17f).Moved(-.66f, .53f), Outline.Circle(.17f).Moved(.66f, .53f), Outline.Oval(.10f, .16f).Moved(-.30f, .02f), Outline.Oval(.10f, .16f).Moved(.30f, .02f), Outline.Oval(.14f, .10f).Moved(0, -.24f))
            { Friend = (Hobbins.Zindle, VO.sno_zindle_snowystamp_greet) },
        new("star", Palette.Sunflower, [Star]),
        new("paw", Palette.Tangerine, [Outline.Oval(.52f, .42f).Moved(0, -.34f), Outline.Oval(.20f, .26f).Moved(-.68f, .12f), Outline.Oval(.21f, .28f).Moved(-.25f, .52f), Outline.Oval(.21f, .28f).Moved(.25f, .52f), Outline.Oval(.20f, .26f).Moved(.68f, .12f)]),
        new("heart", Palette.Berry, [Heart]),
        new("harlo", Palette.Sky, [Outline.Oval(.60f, .74f).Moved(0, .02f), Outline.Oval(.46f, .40f).Moved(0, -.52f), Outline.Oval(.17f, .30f).Moved(-.46f, .72f), Outline.Oval(.17f, .30f).Moved(.46f, .72f)],
            Outline.Oval(.09f, .15f).Moved(-.26f, .18f), Outline.Oval(.09f, .15f).Moved(.26f, .18f), Outline.Oval(.07f, .09f).Moved(-.17f, -.52f), Outline.Oval(.07f, .09f).Moved(.17f, -.52f))
            { Friend = (Friends.Harlo, VO.sno_harlo_snowystamp_greet) },
        new("boot", Palette.Teal, [Outline.Oval(.44f, .58f).Moved(0, .36f), Outline.RoundRect(.66f, .56f, .24f).Moved(0, -.62f)],
            [.. Enumerable.Range(0, 3).Select(i => Outline.RoundRect(.56f, .09f, .04f).Moved(0, .12f + i * .24f)), Outline.RoundRect(.40f, .09f, .04f).Moved(0, -.62f)]),
        new("snowflake", Palette.Navy, [.. Enumerable.Range(0, 6).SelectMany(i => Arm(i * MathF.PI / 3))]),
        new("lomira", Palette.Lavender, [Outline.Petals(9, .68f, .88f), Outline.Oval(.30f, .16f).Moved(-.92f, -.02f), Outline.Oval(.30f, .16f).Moved(.92f, -.02f)],
            Outline.Oval(.09f, .15f).Moved(-.24f, .02f), Outline.Oval(.09f, .15f).Moved(.24f, .02f), Outline.Oval(.13f, .09f).Moved(0, -.28f))
            { Friend = (Friends.Lomira, VO.sno_lomira_snowystamp_greet) },
        new("flower", Palette.Pink, [Outline.Petals(6, .48f, .92f)], Outline.Circle(.24f)),
        new("mitten", Palette.Coral, [Outline.RoundRect(1.02f, 1.3f, .48f, 8).Moved(.14f, .14f), Outline.Oval(.26f, .42f).Moved(-.56f, -.02f), Outline.RoundRect(.96f, .3f, .1f).Moved(.14f, -.76f)]),
    ];

    public static readonly Snapshot[] Photos = [.. stamps.Select(stamp => stamp.Photo)];

    public static IEnumerable<ITemplate<SnowStampsStickerUIElement>> All => stamps.Select(stamp => SnowStampsStickerUIElement.Of(Template(stamp)));

    private static Vector2[] Star => Outline.Fillet([.. Enumerable.Range(0, 10).Select(i => (i % 2 == 0 ? 1.02f : .56f) * Outline.Angle((i + 2.5f) * MathF.PI / 5))], .16f, 5, closed: true);

    /// <summary>Points that lie too close would make its tip ragged.</summary>
    private static Vector2[] Heart => Outline.Fillet([.. Outline.Heart(.95f).Where(point => MathF.Abs(point.X) is < 1e-4f or > .1f)], .10f, 4, closed: true);

    private static Vector2[][] Arm(float turn)
    {
        Vector2 ahead = Outline.Angle(turn), aside = new(-ahead.Y, ahead.X);
        Vector2[] Bar(Vector2 from, Vector2 to, float half)
        {
            Vector2 along = Vector2.Normalize(to - from), side = new Vector2(-along.Y, along.X) * half;
            return Outline.Fillet([from - side, to - side, to + side, from + side], half * .7f, 3, closed: true);
        }
        return [Bar(default, ahead * .98f, .09f), Bar(ahead * .5f, ahead * .72f + aside * .26f, .075f), Bar(ahead * .5f, ahead * .72f - aside * .26f, .075f)];
    }

    private static Template<SnowStampsSticker> Template(Stamp stamp) => Sticker.Of<SnowStampsSticker>(stamp.Name, stamp.Photo.Picture, made =>
    {
        var thing = made.Transform;
        made.image = thing.Get<Image>()!;
        made.stampPressTemplate = SnowStampsDecal.Of(stamp.Print);
        made.catchphrase = stamp.Friend?.Greeting ?? "";
        made.VOAudioPlayer = thing.Add<AudioPlayer>();
        made.VOAudioPlayer.oneshotSFX = VO.sno_allcharacters_stamp_generic_reaction;
        made.particles = SnowStampsEffects.Squeezed.Furnish(thing.Add("Snow"));
        thing.Add<SphereCollider>().Radius = 92;
        var body = thing.Add<Body>();
        (body.UseGravity, body.Drag, body.Freeze) = (false, 5, Freeze.Z | Freeze.Rotation);
        var back = thing.Add<SnowStampsReturnable>();
        back.returnAudioPlayer = thing.Add("Back in the tray").Add<AudioPlayer>();
        back.returnAudioPlayer.oneshotSFX = SFX.emb_cloud_puff;
        back.returnParticle = SnowStampsEffects.Puff;
    }, size: 225);
}
