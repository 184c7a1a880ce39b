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
        cell.playButton = parts.Spot("Play", new(0, -TileHeight / 2, -.12f));
        var play = parts.Add<SpriteRenderer>("Picture", under: cell.playButton);
        play.Sprite = new Sprite(Picture.Load("menu/play.webp"), dotsPerUnit: dots);
        (cell.spriteRenderer.Order, cell.heroesRenderer.Order, play.Order) = (0, 1, 2);
        var badge = parts.Add<NewContentBadge>("New", new(-TileWidth / 2 + .06f, TileHeight / 2 - .06f, -.1f));
        cell.newStar = badge;
        var rosette = parts.Add<SpriteRenderer>("Rosette", under: badge);
        rosette.Sprite = new Sprite(Picture.Load("menu/new-rosette.webp"), dotsPerUnit: dots);
        var star = parts.Add<SpriteRenderer>("Star", new(0, 0, -.01f), under: badge);
        star.Sprite = new Sprite(Picture.Load("menu/new-star.webp"), dotsPerUnit: dots);
        (rosette.Order, star.Order) = (2, 3);
        badge.rotatingStar = star;
        parts.With<BoxCollider>(box => box.Size = new(TileWidth, TileHeight, .1f));
    });

    public const float TileWidth = 1.5f, TileHeight = 1.25f;
    private const float dots = 480;
    private const string colorAmount = "_ColorAmount";
    private const float normal = 1, pressed = 1.1f, placeholder = .15f;

    public Transform playButton;
    public Transform newStar;
    public SpriteRenderer spriteRenderer;
    public SpriteRenderer heroesRenderer;

    private Vector3 playButtonScale = Vector3.One;

    public override string ID => "MainMenuCoverFlowCell";

    public bool HasNewOrUpdatedContent => Data != null && !IAPHelper.HasPlayedUpdatedContent(Data.IAPProductId);

    private bool IsPlaceholder => Data is not { IAPProductId: not IAPProductID.Invalid, CanBePlayed: true };

    protected override void Awake()
    {
        base.Awake();
        playButtonScale = playButton.LocalScale;
    }

    public override void SetData(IAPProductData entry)
    {
        base.SetData(entry);
        spriteRenderer.Sprite = new Sprite(entry.Sprite, dotsPerUnit: dots);
        heroesRenderer.Sprite = new Sprite(entry.Heroes, dotsPerUnit: dots);
        Brighten(IsPlaceholder ? placeholder : normal);
        playButton.Active = !IsPlaceholder;
        playButton.LocalScale = playButtonScale;
        newStar.Active = !IsPlaceholder && HasNewOrUpdatedContent;
    }

    protected override void HandleTouchBegin(Finger finger) => Press(pressed, 1.1f);

    protected override void HandleTouchEnd(Finger finger) => Press(normal, 1);

    public override void HandleActiveTap()
    {
        if (!IsPlaceholder) MainMenu.LoadActivity(Data!);
    }

    private void Press(float brightness, float size)
    {
        if (IsPlaceholder) return;
        Brighten(brightness);
        Tween.KillAll(playButton);
        playButton.ScaleTo(playButtonScale * size, seconds: .5f, Ease.OutElastic);
    }

    private void Brighten(float amount)
    {
        spriteRenderer.Set(colorAmount, amount);
        heroesRenderer.Set(colorAmount, amount);
    }
}
