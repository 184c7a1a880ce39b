/*
 * Renders the models of the interface and writes each as a WebP picture. A piece from All or a
 * PieceShelf is shown in the game as a PieceSet, taken by Photograph at a multiple of its size,
 * and scaled down by Finish, which adds shadow and print; Save then writes and disposes it.
 * QuietLandscape goes its own way and needs the main menu to be on show. Pieces are measured in
 * pixels of the finished picture, their models in units of a hundred pixels.
 */
using Diorama;
using Mabbo.Settings;
using Mabbo.UI;
using SkiaSharp;
using static System.Numerics.Matrix4x4;

namespace Mabbo.Bench.Interface;

/// <summary>Photographs everything that the interface is made of.</summary>
public sealed class InterfacePieces : Command
{
    private const float slant = .24f;
    /// <summary>
    /// Photograph multiplies by this and Finish divides by it, so edges are smoothed when the
    /// picture shrinks. Both must use the same number, or the picture gets the wrong size.
    /// </summary>
    private const int oversize = 2;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    /// <summary>
    /// The last number is the opacity: 0x66 of 0xFF is 40 percent.
    /// </summary>
    private static readonly SKColor shadow = new(0x2E, 0x2A, 0x4A, 0x66);

    public override string About => "[FOLDER] [PART OF A NAME]: photographs the pieces of the interface into data/interface; needs a screen";

    public override int Run(string[] arguments)
    {
        using var game = new Game(new GameOptions { HidesWindow = true, IsFresh = true, Size = (1280, 720), Quality = 6 });
        // A photograph is taken once: round things may have as many corners as they like.
        ModelKit.Fineness = 2;
        // The part of a name is compared with upper and lower case; left out, it is empty and lets
        // everything through.
        string folder = arguments.ElementAtOrDefault(0) ?? GameData.At("interface"), wanted = arguments.ElementAtOrDefault(1) ?? "";
        Directory.CreateDirectory(folder);
        foreach (var piece in All().Concat(PieceShelf.All).Where(piece => piece.Name.Contains(wanted)))
        {
            Show(new PieceSet(piece));
            Save(Finish(piece, Photograph(piece)), piece.Name);
        }
        // The landscape is no Piece, so the filter is applied to its name here.
        if ("quiet-landscape".Contains(wanted))
        {
            QVZ_GameLoader.InitializeGameLoader();
            // Clock and season are set before the menu is built, so the picture does not depend on
            // the hour at which it is taken.
            MabboSettingsService.Instance.clock = () => DateTime.Today.AddHours(12);
            MabboSettingsService.Instance.StoreSetting(PlayerPrefKeys.ShouldShowSeasonalMainMenu, false);
            Show(new MainMenuSet());
            Save(QuietLandscape(), "quiet-landscape");
        }
        return 0;

        void Show(SceneSet set)
        {
            game.Show(set);
            for (int i = 0; i < 3; i++) game.Tick();
        }

        void Save(SKBitmap picture, string name)
        {
            // Takes over the bitmap and disposes it, so callers must not use it afterwards. An
            // existing file of that name is overwritten.
            using (picture)
            using (var file = File.Create(Path.Combine(folder, name + ".webp"))) picture.Encode(file, SKEncodedImageFormat.Webp, 90);
            Console.WriteLine(name);
        }
    }

    /// <summary>The menu's land for reading in front of it: out of focus and pale, wide enough for any screen.</summary>
    private static SKBitmap QuietLandscape()
    {
        const int width = 1680, height = 720, beyond = 14; // a blur is weaker at the edges
        // Only what lies under the scenery layer is photographed; the rest of the menu stays out
        // of the picture.
        using var land = new Photo(width, height) { HasLens = false, Shows = renderer => renderer.Transform.InParents<MainMenuSceneryLayer>() != null }.Take();
        using var sharp = SKImage.FromBitmap(land);
        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(6, 6) };
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        // Drawn 14 pixels too large on every side, 1708 by 748, so that the weak edges of the blur
        // fall outside the picture.
        canvas.DrawImage(sharp, SKRect.Create(-beyond, -beyond, width + 2 * beyond, height + 2 * beyond), smooth, soft);
        // White at a quarter of full opacity: black rises to about 64, while white stays as it is.
        canvas.DrawColor(new(0xFF, 0xFF, 0xFF, 0x40), SKBlendMode.SrcOver);
        return picture;
    }

    private static SKBitmap Photograph(Piece piece)
    {
        // The margin is added on both sides, which leaves room for the shadow that Finish draws
        // beyond the piece.
        float width = piece.Width + 2 * Style.MARGIN, height = piece.Height + 2 * Style.MARGIN;
        // Rounding up comes before the multiplication, so Finish can divide without a remainder.
        // Eye and reach follow the longer side: a piece of 900 by 500 gets an eye distance of 9.9
        // and a reach of 4.8, which is half its width and .3 more.
        return new Photo((int)MathF.Ceiling(width) * oversize, (int)MathF.Ceiling(height) * oversize)
        {
            // A near eye lets the window's shine wander over flat caps.
            Flat = new(width / 100, height / 100, slant, EyeDistance: MathF.Max(piece.Width, piece.Height) * .011f),
            Reach = MathF.Max(piece.Width, piece.Height) / 200 + .3f,
            IsClear = true,
            HasLens = false,
            Shows = static _ => true,
        }.Take();
    }

    /// <summary>Scales it down, lays a shadow under it and prints on it.</summary>
    private static SKBitmap Finish(Piece piece, SKBitmap photograph)
    {
        // Takes over the photograph and disposes it at the end; the picture returned belongs to
        // the caller.
        using (photograph)
        {
            var picture = new SKBitmap(new SKImageInfo(photograph.Width / oversize, photograph.Height / oversize, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(picture);
            using var image = SKImage.FromBitmap(photograph);
            canvas.Clear(SKColors.Transparent);
            // Moves the origin to the middle of the picture. Print relies on this: Write centres
            // its letter at 0.
            canvas.Translate(picture.Width / 2f, picture.Height / 2f);
            var all = SKRect.Create(-picture.Width / 2f, -picture.Height / 2f, picture.Width, picture.Height);
            // This filter yields the shadow alone, 2 to the right and 12 down. The piece is
            // therefore drawn once more on top of it, and the print comes last, so it casts no
            // shadow.
            using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(2, 12, 11, 11, shadow) };
            if (piece.HasShadow) canvas.DrawImage(image, all, smooth, soft);
            canvas.DrawImage(image, all, smooth);
            piece.Print?.Invoke(canvas);
            return picture;
        }
    }

    private static IEnumerable<Piece> All()
    {
        // Everything in this loop is made twice, released and pressed. Of adds the ending to the
        // name, so both pictures have the same size and can be exchanged.
        foreach (bool isPressed in new[] { false, true })
        {
            foreach (var (name, size, colour, sign) in new[]
            {
                ("button-home", Style.BIG, Plastic.HOME, Signs.House(1.2f)),
                ("button-left", Style.BIG, Plastic.GO, Signs.Arrow(1.25f, 180)),
                ("button-right", Style.BIG, Plastic.GO, Signs.Arrow(1.25f, 0)),
                ("button-play", Style.BIG, Plastic.GO, Signs.Triangle(1.15f)),
                ("button-pause", Style.BIG, Plastic.GO, Signs.Pause(1.1f)),
                ("button-rewind", Style.SMALL, Plastic.GO, Signs.Leap(.9f, 180)),
                ("button-forward", Style.SMALL, Plastic.GO, Signs.Leap(.9f, 0)),
                ("button-clear", Style.SMALL, Plastic.TOOL, Signs.Hoover(1.05f)),
                ("button-background", Style.SMALL, Plastic.TOOL, Signs.Painting(.9f)),
                ("button-close", Style.SMALL, Plastic.GO, Signs.Bars(.9f, 45, -45)),
                ("button-announcements", Style.TINY, Plastic.ADULT, Signs.Bell(.64f)),
                ("button-more", Style.TINY, Plastic.ADULT, Signs.Bricks(.56f)),
                ("button-privacy", Style.TINY, Plastic.ADULT, Signs.Padlock(.62f)),
                ("button-plus", Style.TINY, Plastic.ADULT, Signs.Bars(.62f, 0, 90)),
                ("button-minus", Style.TINY, Plastic.ADULT, Signs.Bars(.62f, 0)),
            })
                yield return Of(name, size, size, kit => Plastic.RoundButton(kit, size, colour, isPressed, sign));

            yield return Of("answer-yes", 340, Style.SMALL, kit => Plastic.LongButton(kit, 340, Style.SMALL, Plastic.YES, isPressed));
            yield return Of("answer-no", 340, Style.SMALL, kit => Plastic.LongButton(kit, 340, Style.SMALL, Plastic.NO, isPressed));
            yield return Of("answer-parents", 340, 84, kit => Plastic.LongButton(kit, 340, 84, Plastic.ADULT, isPressed));
            yield return Of("key", 132, 132, kit => Plastic.Key(kit, 132, isPressed));
            yield return Of("key-delete", 132, 132, kit =>
            {
                Plastic.Key(kit, 132, isPressed);
                // The arrow goes down with the key by .24, from .34 to .1; otherwise it would
                // float above a pressed key.
                kit.Group(CreateTranslation(0, 0, isPressed ? .1f : .34f), () => Signs.Arrow(.66f, 180, Palette.Cocoa)(kit));
            });
            // The parents' heads sink by the same .24 as the sign on the delete key: the first
            // from .62 to .38.
            float rise = isPressed ? -.24f : 0;
            yield return Of("button-parents", 230, Style.SMALL, kit => Plastic.LongButton(kit, 230, Style.SMALL, Plastic.ADULT, isPressed)) with
            {
                Heads = [new(Hobbins.Mummy, HumanExpression.Smiling, new(-.50f, -.62f, .62f + rise), .58f), new(Hobbins.Daddy, HumanExpression.Smiling, new(.48f, -.58f, .50f + rise), .60f)],
            };

            Piece Of(string name, float width, float height, Action<ModelKit> build) => new(isPressed ? name + "-pressed" : name, width, height, build);
        }

        // A switch has two lasting states instead of a pressed one, so its two pictures are named
        // outside the loop above.
        yield return new("switch-on", 148, 80, kit => Plastic.Switch(kit, 148, 80, isOn: true));
        yield return new("switch-off", 148, 80, kit => Plastic.Switch(kit, 148, 80, isOn: false));
        // The f in the first row makes the widths and heights of the whole table floats.
        foreach (var (name, width, height, colour) in new[]
        {
            ("slab-question", 900f, 500f, Plastic.PAPER), ("slab-centre", 1340, 940, Plastic.PAPER), ("slab-numbers", 508, 668, Plastic.MILK), ("bar-parents", 1340, 130, Plastic.ADULT),
        })
            yield return new(name, width, height, kit => Plastic.Slab(kit, width, height, colour)) { IsPlain = true };
        yield return new("slab-gate", 1240, 740, kit =>
        {
            Plastic.Slab(kit, 1240, 740, Plastic.ADULT);
            // Four dark fields for digits, centred at -496, -362, -228 and -94. Each is 120 wide
            // at steps of 134, which leaves gaps of 14, and all of them stay in the left half of
            // the slab.
            for (int i = 0; i < 4; i++) Plastic.Slab(kit, 120, 150, 0x101A44, corner: 34, x: -496 + i * 134, y: -46, z: .08f);
        }) { IsPlain = true };
        yield return new("cloud", 1240, 330, kit => Plastic.Cloud(kit, 1240, 330));

        // The model is empty here: the head is all there is to see.
        foreach (var (name, figure, expression) in new[]
        {
            ("head-smile", Hobbins.Zindle, HumanExpression.Smiling), ("head-worried", Hobbins.Zindle, HumanExpression.Confused), ("head-joy", Hobbins.Zindle, HumanExpression.Laughing),
            ("head-tobble", Hobbins.Tobble, HumanExpression.Laughing),
        })
            yield return new(name, 420, 340, _ => { }) { Heads = [new(figure, expression, new(0, -1.35f, 0), 1.75f)] };
        // The sign is left empty because the head takes its place on the button.
        foreach (var (name, hungry) in new[] { ("button-zindle", Hobbins.Zindle), ("button-tobble", Hobbins.Tobble) })
            yield return new(name, Style.SMALL, Style.SMALL, kit => Plastic.RoundButton(kit, Style.SMALL, Plastic.TOOL, isPressed: false, _ => { })) { Heads = [new(hungry, HumanExpression.Laughing, new(0, -.56f, .62f), .60f)] };
        yield return new("paws", 420, 60, kit =>
        {
            foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Honey, .3f).At(side * 1.72f, 0, 0).Ball(.33f, .27f, .24f, 6);
        });

        // Rosette and star share this measure, so they keep their proportions when it changes.
        const float mark = .68f;
        yield return new("new-rosette", Style.SMALL, Style.SMALL, kit => kit.Paint(Palette.Berry).At(0, 0, -.12f).Extrude(Outline.Petals(10, mark * .86f, mark, 8), .22f, .08f, 3));
        // Ten corners a tenth of a turn apart lie by turns at .74 and .40 of the mark, about .50
        // and .27, which makes five tips. The 2.5 starts with an outer corner at a quarter turn.
        yield return new("new-star", Style.SMALL, Style.SMALL, kit => kit.Paint(Palette.Sunflower).At(0, 0, .08f)
            .Extrude(Outline.Fillet([.. Enumerable.Range(0, 10).Select(i => mark * (i % 2 == 0 ? .74f : .40f) * Outline.Angle((i + 2.5f) * MathF.PI / 5))], mark * .13f, 4, closed: true), .26f, mark * .13f, 5));

        // There must be no more colours than letters in the word below, as both are read with the
        // same index.
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Lavender, Palette.Tangerine];
        for (int i = 0; i < colours.Length; i++)
        {
            // Colour and letter are copied for each round, because the loop's counter is shared by
            // all lambdas and may have moved on when they run.
            uint colour = colours[i];
            string letter = "MABBO"[i].ToString();
            yield return new($"letter-{i + 1}", 230, 260, kit =>
            {
                // The matrices apply from left to right: the block is flattened first and then
                // lowered by .18, which makes room for the two studs on top.
                kit.Paint(colour, .35f).At(CreateScale(1, 1, .7f) * CreateTranslation(0, -.18f, 0)).Extrude(Outline.RoundRect(2.2f, 2.2f, .42f, 12), .9f, .26f, 8, back: false);
                foreach (int side in new[] { -1, 1 }) kit.At(side * .52f, .84f, -.1f).Cylinder(.34f, .34f, .09f, 32, 3);
            }) { Print = canvas => Write(canvas, letter, 200, 14) };
        }
        // Turned about its own origin first and then shifted; the other way round the shift would
        // be turned as well.
        yield return new("quill", 420, 560, kit => kit.Group(CreateRotationZ(-.5f) * CreateTranslation(.1f, .2f, 0), () => Quill(kit)));
        // Three full waves from -5.2 to 5.2. The tube is .27 thick in radius along the middle and
        // thins over the last 9 percent or so at either end, down to .35 of that, about .09.
        yield return new("wave", 1100, 150, kit => kit.Paint(0x4FB2E8, .6f).At(0, 0, 0)
            .Tube(ModelKit.Path(80, t => new(-5.2f + 10.4f * t, .30f * MathF.Sin(t * 6 * MathF.PI), 0)), t => .27f * MathF.Min(1, 8 * t * (1 - t) + .35f), 16, 4));
    }

    private static void Quill(ModelKit kit)
    {
        // The corners run once around the feather. Where a short step goes inwards, as from .62 to
        // .50, there is a notch in its edge.
        var feather = Outline.Fillet(
        [
            new(-.12f, -1.5f), new(.18f, -1.45f), new(.62f, -.7f), new(.50f, -.62f), new(.80f, .1f), new(.66f, .2f), new(.82f, 1.0f), new(.45f, 1.9f),
            new(.05f, 2.45f), new(-.5f, 1.7f), new(-.82f, .6f), new(-.68f, .5f), new(-.72f, -.4f), new(-.56f, -.5f),
        ], .10f, 5, closed: true);
        kit.Paint(Palette.White, .35f).At(0, 0, 0).Extrude(feather, .34f, .13f, 5);
        // The shaft lies in front of the feather's middle and tapers upwards in radius, from .11
        // to .04.
        kit.Paint(Palette.Coral, .4f).At(0, 0, 0).Tube([new(-.02f, -2.35f, .18f), new(0, -1.4f, .2f), new(.06f, 0, .22f), new(.03f, 1.5f, .2f)], t => .11f - .07f * t, 12, 4);
        // The profile narrows from .12 to nothing over a length of .42; half a turn makes this tip
        // point down, past the lower end of the shaft.
        kit.Paint(Palette.Navy).At(CreateRotationZ(MathF.PI) * CreateTranslation(-.02f, -2.25f, .18f)).Lathe(16, new(.12f, 0), new(.11f, .1f), new(.02f, .42f), new(0, .42f));
    }

    private static void Write(SKCanvas canvas, string letter, float size, float y)
    {
        using var face = SKTypeface.FromFile(GameData.At("fonts", "Rounded-ExtraBold.ttf"));
        using var font = new SKFont(face, size) { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };
        using var ink = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xF8, 0xEC) };
        // Text is placed by its baseline, so it is lowered by .365 of its size to bring the
        // letter's middle near y: for 200 and 14 the baseline is at 87.
        canvas.DrawText(letter, 0, y + size * .365f, SKTextAlign.Center, font, ink);
    }
}
