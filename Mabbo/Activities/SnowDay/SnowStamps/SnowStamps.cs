/*
 * Defines the stamps and turns each into what the scene needs: a photo, a picture with a shadow, a
 * print for the snow and a sticker template. The private Stamp record makes its photo, picture and
 * print on first use and keeps them. Template then wires picture and print into a sticker,
 * together with sounds, particles and a physics body. The helpers further down compute the
 * outlines, in studs around the middle of a stamp.
 */
using Mabbo.Audio;
using Mabbo.Stickers;
using SkiaSharp;

namespace Mabbo.SnowDay;

/// <summary>All stamps in the order in which they lie in the tray. The shape of a stamp is also that of its print.</summary>
public static class SnowStamps
{
    /// <summary>Room for the shadow around a stamp, in dots.</summary>
    private const int margin = 26;

    /// <summary>
    /// The name must be unique, for it goes into both the path of the photo and the key of the
    /// shared block model. Outlines in Pressed go down; those in Raised stay up within them.
    /// </summary>
    private sealed record Stamp(string Name, uint Colour, Vector2[][] Pressed, params Vector2[][] Raised)
    {
        /// <summary>Whose head it wears, and what that says when it is pressed.</summary>
        public (Figure Figure, string Greeting)? Friend { get; init; }

        public Snapshot Photo => field ??= Snapshot.CutOut($"SnowDay/stamps/{Name}", Put, size: 420);

        /// <summary>The same, lying on the snow.</summary>
        public Picture Picture => field ??= new(Photo.Width + 2 * margin, Photo.Height + 2 * margin, canvas =>
        {
            using var shadow = SKImageFilter.CreateDropShadow(9, 13, 9, 9, new(58, 88, 150, 120));
            using var paint = new SKPaint { ImageFilter = shadow };
            using var photo = SKImage.FromBitmap(Photo.Picture.Pixels);
            // The bitmap may differ in size from the snapshot, so it is centred: a snapshot width
            // of 420 and a bitmap width of 380 give 20 + 26 = 46 dots on either side.
            canvas.DrawImage(photo, (Photo.Width - photo.Width) / 2f + margin, (Photo.Height - photo.Height) / 2f + margin,
                new SKSamplingOptions(SKFilterMode.Linear), paint);
        });

        /// <summary>
        /// Kept, so that all marks of one stamp share a single SnowPrint and the image it has
        /// painted.
        /// </summary>
        public SnowPrint Print => field ??= new(Pressed, Raised);

        private void Put(SetBuilder set)
        {
            // Turned half about, the block shows its x running the other way; SnowPrint mirrors
            // its outlines to match, so change the two together. With a friend the block is only a
            // plain round plate behind the bust.
            set.Place(SnowStampModels.Block(Name, Colour, Pressed, showsShape: Friend == null), yaw: 180);
            if (Friend is not { } friend) return;
            var bust = set.Figure<Bust>(friend.Figure);
            (bust.neck, bust.size) = (new(0, -.62f, -.75f), .92f);
        }
    }

    /// <summary>
    /// Must stay above Photos, which reads it while the static fields are filled from top to
    /// bottom.
    /// </summary>
    private static readonly Stamp[] stamps =
    [
        new("zindle", Palette.Coral, [Oval(.84f, .70f, 0, -.12f), Oval(.36f, .36f, -.64f, .50f), Oval(.36f, .36f, .64f, .50f)],
            Oval(.17f, .17f, -.66f, .53f), Oval(.17f, .17f, .66f, .53f), Oval(.10f, .16f, -.30f, .02f), Oval(.10f, .16f, .30f, .02f),
            Oval(.14f, .10f, 0, -.24f))
            { Friend = (Hobbins.Zindle, VO.sno_zindle_snowystamp_greet) },
        new("star", Palette.Sunflower, [Star]),
        new("paw", Palette.Tangerine, Paw),
        new("heart", Palette.Berry, [Heart]),
        new("harlo", Palette.Sky, [Oval(.76f, .64f, 0, .04f), Oval(.56f, .36f, 0, -.46f), Oval(.17f, .28f, -.52f, .70f), Oval(.17f, .28f, .52f, .70f)],
            Oval(.10f, .16f, -.38f, .04f), Oval(.10f, .16f, .38f, .04f), Oval(.07f, .09f, -.19f, -.48f), Oval(.07f, .09f, .19f, -.48f),
            // His forelock.
            Oval(.09f, .22f, -.20f, .44f), Oval(.10f, .30f, 0, .36f), Oval(.09f, .22f, .20f, .44f))
            { Friend = (Friends.Harlo, VO.sno_harlo_snowystamp_greet) },
        new("boot", Palette.Teal, [Oval(.44f, .58f, 0, .36f), Outline.RoundRect(.66f, .56f, .24f, 8).Moved(0, -.62f)],
            [.. Enumerable.Range(0, 3).Select(i => Outline.RoundRect(.56f, .09f, .04f).Moved(0, .12f + i * .24f)), Outline.RoundRect(.40f, .09f, .04f)
                .Moved(0, -.62f)]),
        new("snowflake", Palette.Navy, [.. Enumerable.Range(0, 6).SelectMany(i => Arm(i * MathF.PI / 3))]),
        new("lomira", Palette.Lavender, [Outline.Petals(9, .68f, .88f, 10), Oval(.30f, .16f, -.92f, -.02f), Oval(.30f, .16f, .92f, -.02f)],
            Oval(.09f, .15f, -.24f, .02f), Oval(.09f, .15f, .24f, .02f), Oval(.13f, .09f, 0, -.28f))
            { Friend = (Friends.Lomira, VO.sno_lomira_snowystamp_greet) },
        new("flower", Palette.Pink, [Outline.Petals(6, .48f, .92f, 12)], Outline.Circle(.24f)),
        new("mitten", Palette.Coral,
            [Outline.RoundRect(1.02f, 1.3f, .48f, 12).Moved(.14f, .14f), Oval(.26f, .42f, -.56f, -.02f), Outline.RoundRect(.96f, .3f, .13f, 6)
                .Moved(.14f, -.76f)]),
    ];

    public static readonly Snapshot[] Photos = [.. stamps.Select(stamp => stamp.Photo)];

    /// <summary>What a tap leaves behind.</summary>
    public static readonly SnowPrint TinyPaw = new([.. Paw.Select(toe => toe.Select(point => point * .42f).ToArray())]);

    /// <summary>
    /// Each enumeration makes new templates, but they share the pictures and prints kept in the
    /// stamps.
    /// </summary>
    public static IEnumerable<ITemplate<SnowStampsStickerUIElement>> All => stamps.Select(stamp => SnowStampsStickerUIElement.Of(Template(stamp)));

    private static Vector2[] Oval(float radiusX, float radiusY, float x, float y) => Outline.Oval(radiusX, radiusY, 40).Moved(x, y);

    private static Vector2[][] Paw =>
    [
        Oval(.52f, .42f, 0, -.34f), Oval(.20f, .26f, -.68f, .12f), Oval(.21f, .28f, -.25f, .52f),
        Oval(.21f, .28f, .25f, .52f), Oval(.20f, .26f, .68f, .12f),
    ];

    /// <summary>
    /// Even corners are tips at 1.02 and odd ones notches at .56, 36 degrees apart; corner 0 lies
    /// at 2.5 * 36 = 90 degrees.
    /// </summary>
    private static Vector2[] Star =>
        Outline.Fillet([.. Enumerable.Range(0, 10).Select(i => (i % 2 == 0 ? 1.02f : .56f) * Outline.Angle((i + 2.5f) * MathF.PI / 5))], .16f, 5, closed: true);

    /// <summary>Points that lie too close would make its tip ragged.</summary>
    private static Vector2[] Heart => Outline.Fillet([.. Outline.Heart(.95f).Where(point => MathF.Abs(point.X) is < 1e-4f or > .1f)], .10f, 4, closed: true);

    /// <summary>
    /// One arm of the snowflake: a bar from the middle out to .98, and two side bars that leave it
    /// at .5 and end at .72, .26 to either side.
    /// </summary>
    private static Vector2[][] Arm(float turn)
    {
        Vector2 ahead = Outline.Angle(turn), aside = new(-ahead.Y, ahead.X);
        Vector2[] Bar(Vector2 from, Vector2 to, float half)
        {
            // The two ends must differ, or there is no direction to normalize; side is half the
            // bar's width, at right angles to it.
            Vector2 along = Vector2.Normalize(to - from), side = new Vector2(-along.Y, along.X) * half;
            return Outline.Fillet([from - side, to - side, to + side, from + side], half * .7f, 3, closed: true);
        }
        return [Bar(default, ahead * .98f, .09f), Bar(ahead * .5f, ahead * .72f + aside * .26f, .075f), Bar(ahead * .5f, ahead * .72f - aside * .26f, .075f)];
    }

    private static Template<SnowStampsSticker> Template(Stamp stamp) => Sticker.Of<SnowStampsSticker>(stamp.Name, stamp.Picture, made =>
    {
        var thing = made.Transform;
        made.image = thing.Get<Image>()!;
        made.stampPressTemplate = SnowStampsDecal.Of(stamp.Print);
        made.catchphrase = stamp.Friend?.Greeting ?? "";
        made.VOAudioPlayer = thing.Add<AudioPlayer>();
        made.VOAudioPlayer.oneshotSFX = VO.sno_allcharacters_stamp_generic_reaction;
        made.particles = SnowStampsEffects.Squeezed.Furnish(thing.Add("Snow"));
        thing.Add<SphereCollider>().Radius = 92;
        // Without gravity, and with Z and rotation frozen, physics can move the stamp only within
        // its plane and cannot turn it; the drag slows it down.
        var body = thing.Add<Body>();
        (body.UseGravity, body.Drag, body.Freeze) = (false, 5, Freeze.Z | Freeze.Rotation);
        var back = thing.Add<SnowStampsReturnable>();
        back.returnAudioPlayer = thing.Add("Back in the tray").Add<AudioPlayer>();
        back.returnAudioPlayer.oneshotSFX = SFX.emb_cloud_puff;
        // Handed over as a template, not as a built system like the particles above, since
        // Farewell plays at once and removes itself.
        back.returnParticle = SnowStampsEffects.Farewell;
    }, size: 245);
}
