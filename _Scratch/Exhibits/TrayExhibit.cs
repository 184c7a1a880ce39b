using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>A cloud full of toys. Sideways it scrolls; what is pulled down comes out and stays under the same finger.</summary>
public sealed class TrayExhibit : Exhibit
{
    private static readonly string[] pieces = ["letter-1", "letter-2", "letter-3", "letter-4", "letter-5", "new-star", "head-smile", "head-tobble", "head-joy"];

    public override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        canvas.Piece("cloud", new(1240, 330), Side.Upper, new(0, 92));
        var view = canvas.Add("tray").Add<Image>().Transform.Add<MultiEventMultiTouchScrollRect>();
        view.Get<Image>()!.Colour = Colour.Clear;
        view.Rect.Pin(Side.Upper, 0, 0, 1200, 230);
        view.Transform.Add<ShrinkingEnds>();
        (view.scrollsHorizontally, view.scrollsVertically) = (true, false);
        var row = view.Transform.Add("row").Add<RowLayout>();
        (row.fitsWidth, row.padding, row.gather) = (true, new(20, 20, 0, 0), Side.Middle);
        row.Rect.Pin(Side.Left, 0, 0, 100, 230);
        view.content = row.Rect;
        // In the tray they sleep, so that a finger there belongs to the tray.
        for (int i = 0; i < 15; i++) row.Transform.Add($"item {i}").Add<TrayItem>(item => (item.piece, item.Enabled) = (pieces[i % pieces.Length], false));
        view.Transform.Add<Tray>();
    }

    private sealed class TrayItem : InterfacePart
    {
        public string piece;

        protected override void Awake()
        {
            Rect.Size = new(170, 170);
            var image = Get<Image>() ?? Transform.Add<Image>();
            (image.Picture, image.KeepsShape) = (Pieces.Picture(piece), true);
        }

        protected override void OnBeginDrag(Finger finger) => this.ScaleTo(1.3f, .2f, Ease.OutBack);
        protected override void OnDrag(Finger finger) => Transform.Position = new(finger.Position, 0);
        protected override void OnEndDrag(Finger finger) => this.ScaleTo(1, .4f, Ease.OutElastic);
    }

    private sealed class Tray : Component
    {
        private const float pulledOut = 60;

        private MultiEventMultiTouchScrollRect view;

        protected override void Start()
        {
            view = Get<MultiEventMultiTouchScrollRect>()!;
            view.onDrag += HandleDrag;
        }

        private void HandleDrag(Finger finger)
        {
            var way = finger.Position - finger.PressPosition;
            if (-way.Y < pulledOut || -way.Y < MathF.Abs(way.X)) return;
            var inside = AllInChildren<TrayItem>().Find(item => item.Rect.Contains(finger.PressPosition));
            if (inside == null) return;
            view.Velocity = Vector2.Zero;
            view.EndDrag(finger);
            var item = Transform.Parent!.Add(inside.piece).Add<TrayItem>(item => item.piece = inside.piece);
            item.Transform.Position = new(finger.Position, 0);
            finger.HandTo(item);
        }
    }
}
