/*
 * Draws figures on contact sheets and saves them as PNG files. With "all" as the first word it
 * lines up the whole cast; otherwise it finds one figure, picks clips by name and poses its puppet
 * at evenly spaced moments of each clip. Both ways open an unseen game, make their mannequins and
 * tick once before the first picture is drawn. The cast, the search by name and the saving also
 * serve other commands of the bench.
 */
using System.Numerics;
using Diorama;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>Contact sheets: every movement of a figure, several moments of each, seen from two sides and with what belongs in the hand.</summary>
public sealed class FigureSheets : Command
{
    /// <summary>
    /// The margin is the strip above each row that holds its label. A full sheet is 9 * 160 = 1440
    /// wide and 4 * (2 * 172 + 18) = 1448 high.
    /// </summary>
    private const int moments = 9, rows = 4, sides = 2, cellWidth = 160, cellHeight = 172, margin = 18;

    public override string About =>
        "contact sheets of movements: FIGURE FOLDER [names of clips or parts of them with commas between, or \"everything\" for all variants] [yaw]; FIGURE \"all\" shows everyone standing";

    /// <summary>
    /// The order counts: a search takes the first match, the line-up fills its rows in this order,
    /// the sheet of faces uses the first one, and the speed test goes round the list by index.
    /// </summary>
    internal static readonly IReadOnlyList<Figure> Everyone =
    [
        Hobbins.Zindle, Hobbins.Tobble, Hobbins.Mummy, Hobbins.Daddy, Hobbins.Grandpa, Hobbins.Mimbi,
        Friends.Harlo, Friends.Lomira, Friends.Velka, Friends.Fennick, Friends.MissPimble, Friends.DrGorrel,
        Bystanders.Baker, Bystanders.Fox, Bystanders.Gardener, Bystanders.Frog,
    ];

    public override int Run(string[] arguments)
    {
        if (arguments.Length < 2) return Say("figure-sheets " + About);
        string name = arguments[0], folder = arguments[1], part = arguments.ElementAtOrDefault(2) ?? "";
        // The turn is the fourth word, so some third word must stand before it even with "all",
        // where that one is not read.
        float yaw = arguments.Length > 3 ? float.Parse(arguments[3]) : 24;
        Directory.CreateDirectory(folder);
        using var game = OpenUnseenGame();
        if (name == "all") return LineUp(game, folder, yaw);
        if (Find(name) is not { } wanted) return Say($"Nobody is called {name}");

        var body = Mannequin.Of(wanted);
        game.Tick();
        // Clips on other layers are left out even if asked for by name. Below, each word first
        // looks for an exact name, case included; only if there is none does it take all names
        // that contain it in any case. Two words that match the same clip show it twice.
        var all = AnimationNames.Movements().OfType<FigureClip>().Where(clip => clip.Layer == 0).ToList();
        // A whole name means this one alone.
        var clips = part switch
        {
            "" => all.FindAll(clip => !clip.IsVariant),
            "everything" => all,
            _ => [.. part.Split(',')
                .SelectMany(word => all.Find(clip => clip.Name == word) is { } one ? [one]
                    : all.FindAll(clip => clip.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))],
        };
        var portraits = new Portraits(cellWidth, cellHeight, studsHigh: wanted.Size.Height * 1.42f, ground: .3f);
        int sheet = 0, rowHeight = sides * cellHeight + margin;
        foreach (var page in clips.Chunk(rows))
        {
            // The last page may have fewer rows, and its picture is only as high as they need: 10
            // clips make sheets of 4, 4 and 2 rows, the last one 724 high.
            using var picture = new SKBitmap(moments * cellWidth, page.Length * rowHeight);
            using var canvas = new SKCanvas(picture);
            canvas.Clear(SKColors.White);
            for (int row = 0; row < page.Length; row++)
            {
                var clip = page[row];
                Label(canvas, $"{clip.Name}   {(clip.On == null ? clip.When : $"on {clip.On}")}   {clip.Length:0.0} s", 4, row * rowHeight + 14);
                var thing = ThingInHand.For(clip);
                // Each clip gets its own thing, taken away again at the end of the row, so that
                // the next clip starts with empty hands. Without a thing, held is null and the
                // lines that use it do nothing.
                var held = thing?.Give(body);
                // The value stays on the puppet from row to row, so clips that do not depend on a
                // speed must set it back to 0.
                body.Puppet.Set("WalkSpeed", clip.SpeedBy == null ? 0 : 1f);
                for (int i = 0; i < moments; i++)
                {
                    // A loop ends where it begins, so its last moment stops short at 8/9; showing
                    // 1 would repeat the first picture. Any other clip runs from 0 to 8/8 and
                    // shows its very end.
                    float t = i / (clip.Loops ? moments : moments - 1f);
                    // The pose is asked for by share of the clip, the thing in the hand by
                    // seconds.
                    held?.Active = thing!.IsHeldAt(t * clip.Length);
                    body.Puppet.PoseAs(clip, t);
                    // Both sides show the same pose, the second turned by 62 more. The middle is
                    // taken from hips and head after posing, so it moves with the body from moment
                    // to moment.
                    for (int side = 0; side < sides; side++)
                        portraits.Draw(canvas, i * cellWidth, row * rowHeight + margin + side * cellHeight, body.Renderer, yaw + side * 62,
                            middle: (body.Hips.Position + body.Head.Position) / 2);
                }
                // It is destroyed only at the end of a step.
                held?.Active = false;
                held?.Destroy();
            }
            Save(picture, Path.Combine(folder, $"{wanted.Name}{sheet++:00}.png"));
        }
        return Say($"{clips.Count} movements on {sheet} sheets");
    }

    /// <summary>Everybody side by side, from the front, from the side and with all faces.</summary>
    private static int LineUp(Game game, string folder, float yaw)
    {
        var bodies = Everyone.Select(Mannequin.Of).ToList();
        game.Tick();
        const int size = 230, columns = 8;
        var portraits = new Portraits(size, size + 40, studsHigh: 4.9f, ground: .4f);
        // Two views for each row of figures, rounded up to whole rows: 16 figures in 8 columns
        // make (16 + 7) / 8 = 2 rows, thus 4 rows of pictures.
        using var picture = new SKBitmap(columns * size, (Everyone.Count + columns - 1) / columns * (size + 40) * 2);
        using var canvas = new SKCanvas(picture);
        for (int i = 0; i < bodies.Count; i++)
        {
            // Each figure of the cast must have a FigureClip called Idling, or the line-up ends
            // here with an exception.
            bodies[i].Puppet.PoseAs((FigureClip)bodies[i].Puppet.Repertoire.Find("Idling")!, 0);
            // The views stand one below the other: figure 9 is in column 1, in picture rows 2 and
            // 3.
            for (int view = 0; view < 2; view++)
                portraits.Draw(canvas, i % columns * size, (i / columns * 2 + view) * (size + 40), bodies[i].Renderer, view == 0 ? yaw : yaw + 125);
            Label(canvas, $"{Everyone[i].Name}: {bodies[i].Renderer.Mesh!.TriangleCount} triangles", i % columns * size + 4,
                i / columns * 2 * (size + 40) + 14);
        }
        Save(picture, Path.Combine(folder, "everyone.png"));

        // Told apart by shape alone?
        using var shapes = new SKBitmap(columns * size, (Everyone.Count + columns - 1) / columns * (size + 40));
        using var shadows = new SKCanvas(shapes);
        for (int i = 0; i < bodies.Count; i++)
            portraits.Draw(shadows, i % columns * size, i / columns * (size + 40), bodies[i].Renderer, yaw: 12, asShape: true);
        Save(shapes, Path.Combine(folder, "shapes.png"));

        using var faces = new SKBitmap(8 * 170, 4 * 170);
        using var wall = new SKCanvas(faces);
        var close = new Portraits(170, 170, studsHigh: 2.1f, ground: -1.35f);
        for (int i = 0; i < 32; i++)
        {
            // This changes the head of the first body for good, so the faces must come after the
            // sheets that show everyone.
            var face = bodies[0].Renderer.Parts[(int)BodyPart.Head];
            face.Set("_MainTex", i < 16 ? FaceAtlas.EyesOpen : FaceAtlas.EyesClosed);
            // Steps through a four by four atlas, starting at the highest offset. For i = 21 the
            // offset is (.25, .5) with closed eyes, drawn in column 5, row 1: open eyes fill the
            // left four columns, closed ones the right four.
            face.Set("_MainTex_Offset", new Vector2(i % 4 * .25f, .75f - i % 16 / 4 * .25f));
            close.Draw(wall, (i % 4 + i / 16 * 4) * 170, i % 16 / 4 * 170, bodies[0].Renderer, 0);
        }
        Save(faces, Path.Combine(folder, "faces.png"));
        return 0;
    }

    /// <summary>
    /// The y is the baseline of the text, not its top.
    /// </summary>
    internal static void Label(SKCanvas canvas, string text, float x, float y)
    {
        using var font = new SKFont(SKTypeface.Default, 12);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, ink);
    }

    /// <summary>
    /// Any part of a name will do, in any case; null if nobody matches.
    /// </summary>
    internal static Figure? Find(string name) => Everyone.FirstOrDefault(figure => figure.Name.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// The folder must exist already, and a file of the same name is overwritten.
    /// </summary>
    internal static void Save(SKBitmap picture, string file)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
        Console.WriteLine(file);
    }

    /// <summary>
    /// Returns 0, so that Run can print its last word and leave in one statement.
    /// </summary>
    private static int Say(string what)
    {
        Console.WriteLine(what);
        return 0;
    }
}
