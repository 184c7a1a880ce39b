/*
 * Shows one playset as a tile and opens it when the tile is tapped in the middle. The template
 * builds the parts once; SetData then dresses them for an entry and may do so again for another.
 * Whether the entry is a placeholder decides nearly everything: such a tile gets the frosted
 * picture, no heroes, button or star, and reacts to neither press nor tap.
 */
using Mabbo.Commercial;

namespace Mabbo.UI;

public interface INewContentDisplay
{
    bool HasNewOrUpdatedContent { get; }
}

/// <summary>A playset's tile: its little set in a white frame, figures that lean out of it, and a button that says "play".</summary>
public sealed class MainMenuCoverFlowCell : AbstractCoverFlowCell, INewContentDisplay
{
    public static readonly Template<MainMenuCoverFlowCell> Template = new("Playset tile", (cell, parts) =>
    {
        cell.spriteRenderer = parts.Add<SpriteRenderer>("Picture");
        cell.heroesRenderer = parts.Add<SpriteRenderer>("Heroes", new(0, 0, -.07f));
        // Centred on the lower edge at y = -.625, the button reaches from -.415 down to -.835. The
        // tile's own box ends at -.625, so the button needs a box of its own.
        cell.playButton = parts.Spot("Play", new(0, -TileHeight / 2, -.12f));
        var play = parts.Add<SpriteRenderer>("Picture", under: cell.playButton);
        play.Sprite = new Sprite(Picture.Load("interface/button-play.webp"), dotsPerUnit: dots);
        // Half of the button hangs below the picture.
        cell.playButton.Add<BoxCollider>(box => box.Size = new(PlaySize, PlaySize, .1f));
        var badge = parts.Add<NewContentBadge>("New", new(-TileWidth / 2 + .06f, TileHeight / 2 - .06f, -.1f));
        cell.newStar = badge;
        var rosette = parts.Add<SpriteRenderer>("Rosette", under: badge);
        rosette.Sprite = new Sprite(Picture.Load("interface/new-rosette.webp"), dotsPerUnit: dots);
        var star = parts.Add<SpriteRenderer>("Star", new(0, 0, -.01f), under: badge);
        star.Sprite = new Sprite(Picture.Load("interface/new-star.webp"), dotsPerUnit: dots);
        // Position in this array is the drawing order within the tile. A new picture has to be
        // added here, or LieAt will not lift it with the others.
        cell.sheets = [cell.spriteRenderer, cell.heroesRenderer, rosette, star, play];
        badge.rotatingStar = star;
        parts.With<BoxCollider>(box => box.Size = new(TileWidth, TileHeight, .1f));
    });

    public const float TileWidth = 1.5f, TileHeight = 1.25f, PlaySize = .42f;
    /// <summary>
    /// At 480 dots per unit, a picture of 720 by 600 pixels covers the tile's 1.5 by 1.25 exactly.
    /// </summary>
    private const float dots = 480;
    private static readonly Colour normal = Colour.White, pressed = new(1.1f, 1.1f, 1.1f);

    public Transform playButton;
    public Transform newStar;
    public SpriteRenderer spriteRenderer;
    public SpriteRenderer heroesRenderer;
    /// <summary>All its pictures, the lowest first.</summary>
    public SpriteRenderer[] sheets;

    private Vector3 playButtonScale = Vector3.One;

    public override string ID => "MainMenuCoverFlowCell";

    public bool HasNewOrUpdatedContent => Data != null && !IAPHelper.HasPlayedUpdatedContent(Data.IAPProductId);

    /// <summary>
    /// True without data, for the Invalid id, and for a playset that cannot be played. When it is
    /// false, Data is therefore not null, which HandleActiveTap relies on.
    /// </summary>
    private bool IsPlaceholder => Data is not { IAPProductId: not IAPProductID.Invalid, CanBePlayed: true };

    protected override void Awake()
    {
        base.Awake();
        playButtonScale = playButton.LocalScale;
    }

    public override void SetData(IAPProductData entry)
    {
        // Comes first, since the checks below read Data. Each switch is then set both ways, so
        // nothing of an earlier entry lingers.
        base.SetData(entry);
        spriteRenderer.Sprite = new Sprite(IsPlaceholder ? FrostedTile.Of(entry) : entry.Sprite, dotsPerUnit: dots);
        heroesRenderer.Sprite = new Sprite(entry.Heroes, dotsPerUnit: dots);
        heroesRenderer.Enabled = !IsPlaceholder;
        IsTappable = !IsPlaceholder;
        Tint(normal);
        playButton.Active = !IsPlaceholder;
        playButton.LocalScale = playButtonScale;
        newStar.Active = !IsPlaceholder && HasNewOrUpdatedContent;
    }

    public override void LieAt(int height)
    {
        // Each height gets its own block of numbers, so tiles at different heights do not mix:
        // with five sheets, height 4 takes 20 to 24 and height 5 takes 25 to 29.
        for (int i = 0; i < sheets.Length; i++) sheets[i].Order = height * sheets.Length + i;
    }

    protected override void HandleTouchBegin(Finger finger) => Press(pressed, 1.1f);

    protected override void HandleTouchEnd(Finger finger) => Press(normal, 1);

    public override void HandleActiveTap()
    {
        if (IsPlaceholder) return;
        Sounds.Play(SFX.menu_tile_open);
        MainMenu.LoadActivity(Data!);
    }

    private void Press(Colour tint, float size)
    {
        if (IsPlaceholder) return;
        Tint(tint);
        Tween.KillAll(playButton);
        // Scales from the size stored in Awake and not from the current one, so quick presses do
        // not add up.
        playButton.ScaleTo(playButtonScale * size, seconds: .5f, Ease.OutElastic);
    }

    private void Tint(Colour tint) => spriteRenderer.Colour = heroesRenderer.Colour = tint;
}
