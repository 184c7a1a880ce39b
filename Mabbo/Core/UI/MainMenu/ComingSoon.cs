/*
 * Offers the playsets that cannot be played as one corner tile, with the first as its ground and
 * the rest stacked on it as icons. Place builds the stack; while the button is enabled, a routine
 * fades the icons in and out in turn. A click reads Shown at that moment, so ComingSoonScreen
 * names the picture on view. The screen needs its product id before it is enabled, because
 * OnEnable writes the title from it.
 */
using Mabbo.Commercial;
using Mabbo.Settings;

namespace Mabbo.UI;

/// <summary>A small tile that leafs through the playsets that cannot be opened yet. Parents can switch it off.</summary>
public sealed class ComingSoonButton : InterfacePart
{
    public static readonly Vector2 Size = new(216, 180);

    /// <summary>
    /// Fading has to stay shorter than resting: Leaf starts a Turn every 3 seconds without waiting
    /// for the last one, and two at once would pull at the same icons.
    /// </summary>
    private const float restSeconds = 3, fadeSeconds = .5f;

    public Image[] alternativeIcons = [];

    private readonly Colour alphaedOut = Colour.White.Fade(0);
    private int iconIdx;

    /// <summary>What a finger sees: 0 for the tile itself, else the icon that lies on it.</summary>
    public int Shown => Array.FindLastIndex(alternativeIcons, icon => icon.Colour.A > .5f) + 1;

    protected override void OnEnable()
    {
        // Only a plain false hides the tile; without a settings service the result is null and the
        // tile stays.
        if (ServiceContainer.GetService<SettingsService>()?.GetSetting(PlayerPrefKeys.ShouldShowComingSoon) is false)
        {
            Transform.Active = false;
            return;
        }
        if (alternativeIcons.Length == 0) return;
        iconIdx = alternativeIcons.Length - 1;
        alternativeIcons[iconIdx].Colour = Colour.White;
        StartRoutine(Leaf());
    }

    protected override void OnDisable() => StopAllRoutines();

    private IEnumerator Leaf()
    {
        while (true)
        {
            yield return Wait.Seconds(restSeconds);
            StartRoutine(Turn());
        }
    }

    /// <summary>
    /// With three icons the stack opens on icon 2, then shows the bare tile, icon 0, icon 1, icon 2
    /// and the bare tile again. Alpha tells the two visits to the last index apart: opaque means
    /// fade out and start over, clear means fade in.
    /// </summary>
    private IEnumerator Turn()
    {
        int last = alternativeIcons.Length - 1;
        var icon = alternativeIcons[iconIdx];
        if (iconIdx == last && icon.Colour.A >= 1)
        {
            yield return Fade(icon, 0);
            iconIdx = 0;
            yield break;
        }
        yield return Fade(icon, 1);
        // The icon beneath goes only after the new one is opaque, so the tile does not shine
        // through during the fade.
        if (iconIdx > 0) alternativeIcons[iconIdx - 1].Colour = alphaedOut;
        iconIdx = Math.Min(iconIdx + 1, last);
    }

    private static IEnumerator Fade(Image icon, float to)
    {
        float from = icon.Colour.A;
        return Utils.DoActionForDuration(fadeSeconds, t => icon.Colour = Colour.White.Fade(Motion.Lerp(from, to, t)));
    }

    /// <summary>Puts it into a corner of the menu, if anything is still to come.</summary>
    public static void Place(Transform canvas)
    {
        var coming = Playset.All.Where(one => !one.CanBePlayed).ToArray();
        if (coming.Length == 0) return;
        var tile = Tile(canvas, coming[0]);
        tile.Rect.Pin(Side.UpperLeft, new(Style.EDGE, -Style.EDGE), Size);
        tile.Name = "Coming soon";
        tile.Transform.Add<ComingSoonButton>(button =>
        {
            // Icon i stands for coming[i + 1], which is why Shown adds one.
            button.alternativeIcons = [.. coming.Skip(1).Select(one =>
            {
                var icon = Tile(tile.Transform, one);
                (icon.CatchesFingers, icon.Colour) = (false, button.alphaedOut);
                return icon;
            })];
            tile.Transform.Add<Button>()
                .Clicking().OnClick += () =>
                button.Create(ComingSoonScreen.Template, before: screen => screen.comingSoonProductId = coming[button.Shown].Id.ToString());
        });

        static Image Tile(Transform on, Playset playset)
        {
            var image = on.Add(playset.Id.ToString()).Add<Image>();
            (image.Picture, image.Rect.Size) = (Picture.Load($"{IAPProductData.MainMenuIconPath}{playset.Id}.webp"), Size);
            return image;
        }
    }
}

/// <summary>Names a playset that is still to come.</summary>
public sealed class ComingSoonScreen : InterfacePart
{
    public static readonly Template<ComingSoonScreen> Template = new("ComingSoonScreen", (screen, parts) =>
    {
        var panel = parts.Panel(Expression.Joy);
        screen.comingSoonText = panel.Message();
        // The doubled braces leave a literal {0} in the text for OnEnable to replace.
        screen.comingSoonText.Content = $"{ScriptLocalization.UI.ui_coming_soon}\n{{0}}";
        panel.Answer(Answers.Ok, 0, ScriptTerms.UI.ui_ok).OnClick += screen.Close;
    });

    public string comingSoonProductId = "";
    public Text comingSoonText;

    private NavigationCommand way;

    protected override void OnEnable()
    {
        comingSoonText.Content = comingSoonText.Content.Replace("{0}", Terms.Get(comingSoonProductId + "/activity_title"));
        ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(way = new DialogNavigationCommand(Close));
    }

    protected override void OnDisable() => ServiceContainer.GetService<INavigationService>()?.RemoveNavigationCommand(way);

    public void Close()
    {
        Farewell.Of(this, Transform.Find("Panel"));
        Transform.Destroy();
    }
}
