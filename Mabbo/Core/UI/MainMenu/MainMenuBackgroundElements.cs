/*
 * Switches a menu landscape on and off, moves its layers and gives it a day and a night look.
 * SetTimeOfDay stores the time, passes it to each layer and then paints the sky from the colours
 * that match. The additional day and night elements are not part of that: they have their own
 * switches, which the caller must use.
 */
namespace Mabbo.UI;

public enum TimeOfDay { Day, Night }

public interface IEnabler
{
    void Enable();
    void Disable();
}

/// <summary>The colours from top to bottom of the menu's sky.</summary>
public sealed record SkyColors(Colour TopColorDay, Colour BottomColorDay, Colour TopColorNight, Colour BottomColorNight);

/// <summary>One whole landscape behind the tiles, with all that belongs to it alone.</summary>
public abstract class AbstractMainMenuBackgroundElements : Component, IEnabler
{
    public List<MainMenuSceneryLayer> layers = [];
    public SkyColors skyColors;
    public List<Transform> additionalDayTimeElements = [];
    public List<Transform> additionalNightTimeElements = [];

    private TimeOfDay timeOfDay;

    public IReadOnlyList<MainMenuSceneryLayer> Layers => layers;
    public Colour TopSkyColor => timeOfDay == TimeOfDay.Day ? skyColors.TopColorDay : skyColors.TopColorNight;
    public Colour BottomSkyColor => timeOfDay == TimeOfDay.Day ? skyColors.BottomColorDay : skyColors.BottomColorNight;

    public virtual void Enable() => Show(layers, true);
    public virtual void Disable() => Show(layers, false);

    public virtual void SetTimeOfDay(TimeOfDay time)
    {
        // Stored first, because PaintSky picks its colours by this field. SetDayTime and
        // SetNightTime leave it alone, so calling one of them directly repaints the sky for the
        // time stored last.
        timeOfDay = time;
        if (time == TimeOfDay.Day) SetDayTime();
        else SetNightTime();
    }

    public virtual void SetDayTime()
    {
        foreach (var layer in layers) layer.SetDayTime();
        PaintSky();
    }

    public virtual void SetNightTime()
    {
        foreach (var layer in layers) layer.SetNightTime();
        PaintSky();
    }

    public virtual void SetDayTimeAdditionalElements(bool show) => Show(additionalDayTimeElements, show);
    public virtual void SetNightTimeAdditionalElements(bool show) => Show(additionalNightTimeElements, show);

    public virtual void Move(float amount)
    {
        foreach (var layer in layers) layer.Move(amount);
    }

    /// <summary>
    /// Takes any sequence of parts, so layers and plain transforms go through the same switch.
    /// </summary>
    protected static void Show(IEnumerable<IPart> things, bool show)
    {
        foreach (var thing in things) thing.Transform.Active = show;
    }

    /// <summary>
    /// Only the sky is replaced; the rest of the scene's mood is carried over.
    /// </summary>
    private void PaintSky() => Scene.Mood = Scene.Mood with { Sky = [TopSkyColor, BottomSkyColor] };
}

public sealed class MainMenuBackgroundElementsDefault : AbstractMainMenuBackgroundElements
{
    /// <summary>
    /// The additional elements are hidden along with the layers. Enable brings back the layers
    /// alone, so the extras have to be shown again separately.
    /// </summary>
    public override void Disable()
    {
        base.Disable();
        Show(additionalDayTimeElements, false);
        Show(additionalNightTimeElements, false);
    }
}

public sealed class MainMenuBackgroundElementsWinter : AbstractMainMenuBackgroundElements;
