/*
 * Builds a feather that sways and tickles for as long as it performs. At each step its action
 * calls Tickle on the target it currently has, if any; that target looked up its figure at the
 * start and lets it laugh only when idle, so steady calls pass by a busy figure.
 */
namespace Mabbo.Effects;

/// <summary>Held to a friend it tickles him until he laughs.</summary>
public class Feather : BaseUserProp<TickleTarget>
{
    /// <summary>Held at its quill; its tip points along +z.</summary>
    private static readonly Model look = new("Feather", kit => kit
        .Paint(Palette.White).At(0, 0, 0).Tube([new(0, 0, -.3f), new(0, .05f, .6f), new(0, 0, 1.7f)], .05f, 8)
        .Paint(Palette.Lavender, .2f).At(0, .03f, 1.05f).Ball(.32f, .06f, .85f, 5).Paint(Palette.Pink, .2f).At(0, .04f, 1.5f).Ball(.22f, .07f, .42f, 4));

    public static readonly Template<Feather> Template = new("Feather", (feather, parts) =>
    {
        // The look hangs under a spot of its own, so swaying it leaves the prop's root and touch
        // box still.
        feather.group = parts.Spot("Tickles");
        parts.Add(look, under: feather.group);
        (feather.groundLevel, feather.dragRotation) = (.2f, new(0, 90, 0));
        parts.TouchBox(new(0, 0, .75f), new(1, .8f, 2.4f));
    });

    protected override IEnumerator ActionRoutine
    {
        get
        {
            IsPerforming = true;
            for (float time = 0; IsPerforming; time += Time.StepSeconds)
            {
                // Unequal speeds, about 2.7 nods and 1.75 turns a second, keep the sway irregular.
                group.LocalRotation = Motion.Euler(12 * MathF.Sin(time * 17), 16 * MathF.Sin(time * 11), 0);
                CurrentPropInteractionTarget?.Tickle();
                yield return Wait.NextStep;
            }
        }
    }
}

/// <summary>Where a figure is ticklish.</summary>
public class TickleTarget : PropInteractionTarget
{
    private MabboTottle? tottle;

    protected override void Start() => tottle = Transform.InParents<MabboTottle>();

    public void Tickle()
    {
        if (tottle is { IsIdle: true }) tottle.Laugh();
    }
}
