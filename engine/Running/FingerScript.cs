/*
 * Reads a script of finger gestures and plays it against the running game. Parse turns each line
 * into a function, and nothing is looked up on the stage until Play starts a routine that calls
 * these functions in turn. Steps yields what each function returns, so a line ends before the next
 * one begins. Gestures go through two hands that live as long as the script, so a press in one
 * line can be moved and lifted by later ones.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Diorama;

/// <summary>
/// Lets fingers play what a file says, a line each: wait, tap, hold, drag, press, move, lift, swipe, key, screenshot, random, where.
/// They aim at things by name, or at points of the logical screen. A second hand plays the same words with a 2 behind them: press2, move2, lift2.
/// </summary>
public sealed partial class FingerScript : IProceeding
{
    private readonly List<Func<IEnumerator>> lines = [];
    private readonly Hand hand = new(), otherHand = new(finger: 1);
    private Routine? routine;

    private FingerScript() { }

    /// <summary>
    /// False before Play as well, when there is no routine yet.
    /// </summary>
    public bool IsDone => routine is { IsRunning: false };

    /// <summary>
    /// An empty component, there only because routines need one to run on.
    /// </summary>
    private sealed class Player : Component;

    /// <summary>
    /// A type of its own, so that Steps catches this and lets other exceptions through.
    /// </summary>
    private sealed class MissingThing(string message) : Exception(message);

    /// <summary>Reads a script; a line that makes no sense gives a message and no script.</summary>
    public static FingerScript? Parse(IReadOnlyList<string> text, out string problem)
    {
        var script = new FingerScript();
        problem = "";
        for (int i = 0; i < text.Count; i++)
        {
            // Quotes hold a name with spaces together and are then dropped: tap "Red Brick"#2
            // becomes the words tap and Red Brick#2.
            string[] words = [.. Word().Matches(text[i]).Select(match => match.Value.Replace("\"", ""))];
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            if (script.Read(words) is { } line) script.lines.Add(line);
            else
            {
                problem = $"Line {i + 1} of the script makes no sense: {text[i]}";
                return null;
            }
        }
        return script;
    }

    /// <param name="goesOn">Right where another one has ended: played in pieces, a script makes the same game as in one.</param>
    public void Play(bool goesOn = false) => routine = Scene.Permanent.Create<Player>("Finger Script").StartRoutine(Steps(goesOn));

    private IEnumerator Steps(bool goesOn)
    {
        if (!goesOn) yield return Wait.Tick;
        foreach (var line in lines)
        {
            IEnumerator steps;
            try
            {
                // Names are looked up in this call, before the first yield of the gesture, so a
                // missing thing is caught here. The yield has to stay outside, as C# allows none
                // in a try with a catch.
                steps = line();
            }
            catch (MissingThing missing)
            {
                Console.Error.WriteLine(missing.Message);
                Game.Current.Quit(Performance.WRONG_WORDS);
                yield break;
            }
            yield return steps;
        }
        hand.Lift();
        otherHand.Lift();
    }

    /// <summary>
    /// The order of cases counts: words that need no particular hand come first, then the trailing
    /// 2 is cut off and the rest read for the other hand. So press2 works, but random2 makes no
    /// sense, because the inner Read does not know random.
    /// </summary>
    private Func<IEnumerator>? Read(string[] words) => words switch
    {
        ["wait", var s] when Number(s, out float seconds) => () => Pause(seconds),
        ["key", var name] => () => Key(name),
        ["where", var name] => () => Now(() => TellOf(name)),
        ["screenshot", var file] => () => Now(() => Game.Current.WhenStepEnds(() => Photograph(file))),
        ["random", var s] when Number(s, out float seconds) => () => PlayAtRandom(hand, seconds),
        ["random", var s, "with", var count] when Number(s, out float seconds) && Number(count, out float hands) => () => PlayTogether((int)hands, seconds),
        [var verb, .. var rest] when verb.EndsWith('2') => Read(otherHand, [verb[..^1], .. rest]),
        _ => Read(hand, words),
    };

    /// <summary>
    /// The null at the end is what makes Parse report the line.
    /// </summary>
    private static Func<IEnumerator>? Read(Hand hand, string[] words) => words switch
    {
        ["tap", var name] => () => hand.Tap(Start(name)),
        ["hold", var name, var s] when Number(s, out float seconds) => () => hand.Hold(Start(name), seconds),
        ["drag", var name, "to", var target, "in", var s] when Number(s, out float seconds) => () => hand.Drag(Start(name), Place(target), seconds),
        ["press", var name] => () => Now(() => hand.Press(Start(name))),
        ["move", "to", var target, "in", var s] when Number(s, out float seconds) => () => hand.MoveTo(Place(target), seconds),
        ["lift"] => () => Now(hand.Lift),
        ["swipe", var name, var direction] when Directions.TryGetValue(direction, out var way) => () => hand.Swipe(Start(name), way),
        _ => null,
    };

    private static readonly Dictionary<string, Vector2> Directions = new()
    {
        ["left"] = -Vector2.UnitX, ["right"] = Vector2.UnitX, ["up"] = Vector2.UnitY, ["down"] = -Vector2.UnitY,
    };

    /// <summary>A point of the screen, or one where the thing is seen.</summary>
    private static Vector2 Start(string words) => Point(words) ?? Aim.For(Known(words));

    /// <summary>A thing's place now and later, or a point of the screen.</summary>
    private static Func<Vector2> Place(string words)
    {
        // A point stays fixed, while a thing is found once and then aimed at anew on each call, so
        // a drag can follow it as it moves.
        if (Point(words) is { } point) return () => point;
        var thing = Known(words);
        return () => Aim.At(thing);
    }

    /// <summary>
    /// Needs exactly two finite numbers around one comma: 3,4.5 is a point, anything else gives
    /// null and is taken for a name.
    /// </summary>
    private static Vector2? Point(string words) =>
        words.Split(',') is [var across, var up] && Number(across, out float x) && Number(up, out float y) ? new(x, y) : null;

    private static Transform Known(string words)
    {
        var thing = Aim.Find(words) ?? throw new MissingThing($"There is nothing called \"{words}\" on the stage");
        // Only a warning: the gesture is played all the same.
        if (thing.Get<IFeelsFingers>() is { FeelsFingers: false }) Console.Error.WriteLine($"\"{words}\" answers no finger now");
        return thing;
    }

    private static IEnumerator Pause(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
    }

    /// <summary>
    /// Deliberately no iterator: the action runs at once, within the try of Steps, where a yield in
    /// here would put it off until after the catch.
    /// </summary>
    private static IEnumerator Now(Action action)
    {
        action();
        return Pause(0);
    }

    /// <summary>
    /// A tick after each change lets the game run once with the key down and once with it up.
    /// </summary>
    private static IEnumerator Key(string name)
    {
        InputFeed.KeyDown(name);
        yield return Wait.Tick;
        InputFeed.KeyUp(name);
        yield return Wait.Tick;
    }

    /// <summary>For whoever looks for a fault: where the thing stands in its scene, and below what.</summary>
    private static void TellOf(string name)
    {
        var thing = Known(name);
        // Relative to the origin of its scene, not to the world.
        var place = thing.Position - thing.Scene.Origin;
        Console.WriteLine(FormattableString.Invariant($"{Time.Now:0.00} {name} is at {place.X:0.00}, {place.Y:0.00}, {place.Z:0.00}: {thing.Path}"));
    }

    private static void Photograph(string file)
    {
        if (!Game.Current.Photograph(Path.GetFullPath(file))) Log.Warning($"No picture for {file}: there is no window");
    }

    private IEnumerator PlayTogether(int hands, float seconds)
    {
        var player = Scene.Permanent.Create<Player>("Further Hands");
        // Three hands make fingers 1 and 2 here, and the script's own hand plays as the third. The
        // list is filled at once, so all of them start before that hand does. The count must be at
        // least 1, since Range throws on a negative one.
        List<Routine> others = [.. Enumerable.Range(1, hands - 1).Select(finger => player.StartRoutine(PlayAtRandom(new Hand(finger), seconds)))];
        yield return PlayAtRandom(hand, seconds);
        while (others.Exists(other => other.IsRunning)) yield return Wait.Tick;
        // Only now, because the other routines run on this player.
        player.Transform.Destroy();
    }

    private static IEnumerator PlayAtRandom(Hand hand, float seconds)
    {
        float end = Time.RealNow + seconds;
        // Looked at between gestures only, so the last one may run past the end.
        while (Time.RealNow < end)
        {
            Vector2 from = Anywhere(), to = Anywhere();
            switch (Dice.Range(0, 8))
            {
                case 0: yield return hand.Hold(from, Dice.Range(.3f, 1.2f)); break;
                case 1 or 2 or 3: yield return hand.Drag(from, () => to, Dice.Range(.2f, 1.5f)); break;
                case 4: yield return hand.Swipe(from, Dice.Pick([.. Directions.Values])); break;
                default: yield return hand.Tap(from); break;
            }
            yield return Wait.RealSeconds(Dice.Range(0, .3f));
        }

        // Half of them land on something that can be touched.
        static Vector2 Anywhere()
        {
            if (Dice.Chance(.5f))
            {
                var things = Scene.FindAllAnywhere<ITouchArea>().FindAll(area => Aim.IsOnScreen(area.Transform));
                // With nothing touchable on the screen, it falls through to a random point.
                if (things.Count > 0) return Dice.Pick(things).ScreenMiddle;
            }
            return new(Dice.Range(0, Screen.Width), Dice.Range(0, Screen.Height));
        }
    }

    /// <summary>
    /// The invariant culture keeps the dot as decimal sign on every machine. TryParse also accepts
    /// NaN and Infinity, which IsFinite turns away; negative numbers pass.
    /// </summary>
    private static bool Number(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    /// <summary>
    /// The quoted form stands first, or \S+ would break a quoted name at its first space.
    /// </summary>
    [GeneratedRegex("\"[^\"]*\"(#\\d+)?|\\S+")]
    private static partial Regex Word();
}
