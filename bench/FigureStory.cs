/*
 * Plays a row of orders on one figure and lays the pictures on one sheet, row by row. Run takes
 * the words in turn: Tell passes orders to the animator at once, and only a number lets time go on
 * and takes pictures. Orders after the last number therefore leave no trace.
 */
using System.Globalization;
using System.Numerics;
using Diorama;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>A film strip of what a figure makes of a row of orders: shows how one movement leads into the next.</summary>
public sealed class FigureStory : Command
{
    /// <summary>
    /// At 60 steps a second, every fifth step gives 12 pictures a second, so a full row is one
    /// second of play.
    /// </summary>
    private const int columns = 12, width = 118, height = 140, stepsBetween = 5;

    public override string About =>
        "a film strip: FIGURE FILE then triggers, bools (IsSitting, !IsSitting), floats (WalkSpeed=1), a push to the right in studs a second (Go=6) and seconds to play: Wave 1.5 IsSitting 1 Laugh 2";

    public override int Run(string[] arguments)
    {
        if (arguments.Length < 3 || FigureSheets.Find(arguments[0]) is not { } figure)
        {
            Console.WriteLine("figure-story " + About);
            return 2;
        }
        using var game = OpenUnseenGame();
        var body = Mannequin.Of(figure);
        var strip = new Portraits(width, height, studsHigh: figure.Size.Height * 1.42f, ground: .3f);
        var pictures = new List<SKBitmap>();
        for (int i = 0; i < 10; i++) game.Tick();
        float push = 0;
        foreach (string word in arguments.Skip(2))
        {
            // Go= must be caught first, or Tell would set it as a float of the animator. The push
            // holds until the next Go=; Go=6 moves the figure .1 stud a step.
            if (word.StartsWith("Go=")) push = float.Parse(word[3..], CultureInfo.InvariantCulture);
            else if (!float.TryParse(word, CultureInfo.InvariantCulture, out float seconds)) Tell(body.Puppet, word);
            else for (int step = 0; step < seconds * 60; step++)
            {
                body.Puppet.Transform.Position += Vector3.UnitX * push / 60;
                game.Tick();
                if (step % stepsBetween != 0) continue;
                var picture = new SKBitmap(width, height);
                // The camera goes along.
                var place = body.Puppet.Transform.Position;
                // The figure is drawn at the origin and put back before the next tick, so its walk
                // goes on from where it was.
                body.Puppet.Transform.Position = Vector3.Zero;
                using (var canvas = new SKCanvas(picture)) strip.Draw(canvas, 0, 0, body.Renderer, yaw: 24);
                body.Puppet.Transform.Position = place;
                pictures.Add(picture);
            }
        }
        using var sheet = new SKBitmap(columns * width, (pictures.Count + columns - 1) / columns * height);
        using (var canvas = new SKCanvas(sheet))
            for (int i = 0; i < pictures.Count; i++) canvas.DrawBitmap(pictures[i], i % columns * width, i / columns * height, SKSamplingOptions.Default);
        FigureSheets.Save(sheet, arguments[1]);
        return 0;
    }

    /// <summary>
    /// The form of the word decides: "=" sets a float, "!" a bool to false, a leading Is or Has a
    /// bool to true, and anything else is a trigger.
    /// </summary>
    private static void Tell(Animator puppet, string word)
    {
        if (word.Split('=') is [var name, var value]) puppet.Set(name, float.Parse(value, CultureInfo.InvariantCulture));
        else if (word.StartsWith('!')) puppet.Set(word[1..], false);
        else if (word.StartsWith("Is") || word.StartsWith("Has")) puppet.Set(word, true);
        else puppet.Trigger(word);
    }
}
