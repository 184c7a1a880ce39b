using Quillamar.JigsawPuzzle;
using Quillamar.JigsawPuzzle.Core;

namespace Mabbo.Jigsaw;

/// <summary>A piece of thick, shiny cardboard. Whoever drags it drags all that is joined to it.</summary>
public sealed class JigsawPiece : AbstractTouchable
{
    /// <summary>Beyond its sides, for its neighbours.</summary>
    public const float REACH = .2f;

    /// <summary>Thicker than the layers lie apart, so that pieces on top of each other still touch.</summary>
    private const float thickness = .5f, layerDistance = .002f;
    private const int front = 99, behind = 1, joined = 2;
    /// <summary>From its middle, as a share of its size.</summary>
    private const float tabEnd = .9f;
    /// <summary>So much of it, from its middle to each side, must lie in the picture.</summary>
    private const float seenShare = .4f;
    private const float hopSeconds = .8f, hopHeight = .45f, hopTilt = 12;
    private static readonly Vector3 liftedShadow = new(.1f, -.2f, 0);

    private static readonly GridVector[] sides = [GridVector.Up, GridVector.Down, GridVector.Right, GridVector.Left];

    public static readonly Template<JigsawPiece> Template = new("Jigsaw piece", (piece, parts) =>
    {
        piece.ground = parts.Spot("Ground");
        piece.shadow = parts.Add<SpriteRenderer>("Shadow", new(.07f, -.15f, 0), under: piece.ground);
        piece.look = parts.Spot("Look");
        piece.cardboard = parts.Add<SpriteRenderer>("Cardboard", new(0, -.065f, 0), under: piece.look);
        piece.pieceRenderer = parts.Add<SpriteRenderer>("Picture", under: piece.look);
        parts.With<BoxCollider>(box => box.IsTrigger = true);
        piece.contactColliders = [.. sides.Select(side => parts.Add<SphereCollider>("Contact"))];
        foreach (var contact in piece.contactColliders) (contact.IsTrigger, contact.Radius) = (true, REACH);
    });

    public JigsawPuzzleController controller;
    public SpriteRenderer pieceRenderer;
    public SpriteRenderer shadow;

    /// <summary>All of it but its shadow: it hops without leaving its place.</summary>
    public Transform look;

    /// <summary>What its shadow falls on: it turns with the piece, but stays below.</summary>
    public Transform ground;

    /// <summary>The cut side, as far as it can be seen from above.</summary>
    public SpriteRenderer cardboard;

    /// <summary>Above, below, right and left; they reach out to neighbours.</summary>
    public List<SphereCollider> contactColliders;

    private bool isMoving;
    private bool isRotated = true;
    private bool isMerged;
    private BoxCollider pieceCollider;
    private Vector3 lastTouch;
    private Vector3 shadowPlace;

    public SpriteRenderer Renderer => pieceRenderer;
    /// <summary>As if it lay straight: one that waits tilted is no larger.</summary>
    public Bounds Box => new(Transform.Position - new Vector3(pieceRenderer.Sprite!.Size / 2, 0), Transform.Position + new Vector3(pieceRenderer.Sprite.Size / 2, 0));
    public Bounds BoxWithTabs =>
        ExtendedDirections.Aggregate(Box, (all, side) => all.With(Box.Middle + new Vector3(tabEnd * pieceRenderer.Sprite!.Size * side, 0)));
    public IJigsawPiece Piece { get; set; } = null!;
    public JigsawPieceHolder Holder { get; set; } = null!;
    public IReadOnlyList<GridVector> ExtendedDirections { get; set; } = [];

    /// <summary>Whether it was not yet tapped after the end of the game; fingers reach it all the same.</summary>
    public override bool IsTouchable { get; set; } = true;

    // A piece that gave way alone would open a gap in the picture.
    protected override bool GivesWay => !isMerged;

    protected override void Awake()
    {
        base.Awake();
        pieceCollider = Get<BoxCollider>()!;
    }

    public void SetupCollider() => pieceCollider.Size = new(pieceRenderer.Sprite!.Size, thickness);

    public void SetupContactTriggers(GridVector boardSize)
    {
        for (int i = 0; i < sides.Length; i++) contactColliders[i].Center = new(2f / boardSize.X * sides[i].X, 2f / boardSize.Y * sides[i].Y, 0);
    }

    /// <summary>A tab makes the piece longer on its side: its middle moves there.</summary>
    public void SetupTexturePosition(GridVector boardSize)
    {
        float shift = boardSize.X switch { 2 => .51f, 3 => .3415f, 4 => .256f, 5 => .205f, _ => 0 };
        var way = new Vector3(ExtendedDirections.Aggregate(Vector2.Zero, (sum, side) => sum + side) * shift, 0);
        pieceRenderer.Transform.LocalPosition = way;
        shadow.Transform.LocalPosition = shadowPlace = shadow.Transform.LocalPosition + way;
        cardboard.Transform.LocalPosition += way;
    }

    /// <summary>Masks with tabs reach a little beyond the half cell that they are given.</summary>
    public void ApplyMaskCorrections(GridVector boardSize)
    {
        var (up, down, right, left) = (Has(GridVector.Up), Has(GridVector.Down), Has(GridVector.Right), Has(GridVector.Left));
        if (boardSize.X == 2)
        {
            if (up) Correct(GridVector.Up, .1f, -.062f);
            if (down) Correct(GridVector.Down, .1f, -.038f);
            if (right) Correct(GridVector.Right, .08f, -.05f);
            if (left) Correct(GridVector.Left, .1f, -.035f);
        }
        else if (boardSize.X is 3 or 4 or 5)
        {
            if (up) Correct(GridVector.Up, down ? -.03f : .1f, down ? .07f : -.061f);
            if (down) Correct(GridVector.Down, up ? -.05f : .1f, up ? -.035f : -.037f);
            if (right) Correct(GridVector.Right, left ? -.024f : .1f, left ? .064f : -.062f);
            if (left) Correct(GridVector.Left, right ? -.05f : .1f, right ? -.035f : boardSize.X switch { 3 => -.038f, 4 => -.039f, _ => -.037f });
        }

        bool Has(GridVector side) => ExtendedDirections.Contains(side);

        void Correct(GridVector side, float scale, float offset)
        {
            var along = Vector2.Abs(side);
            controller.Puzzle!.SetMaskCorrectionScale(pieceRenderer.Material, side, along * scale);
            controller.Puzzle.SetMaskCorrectionOffset(pieceRenderer.Material, side, along * offset);
        }
    }

    /// <summary>The same shape once more as its shadow, and once as the cardboard below the picture.</summary>
    public void ApplyShadow()
    {
        foreach (var below in new[] { shadow, cardboard })
        {
            (below.Sprite, below.Material, below.Transform.LocalScale) = (pieceRenderer.Sprite, pieceRenderer.Material, pieceRenderer.Transform.LocalScale);
            below.Set("_Plain", 1f);
        }
        shadow.Colour = Colour.Black.Fade(.18f);
        cardboard.Colour = 0xB98D62;
        pieceRenderer.Set("_Rim", .009f);
    }

    /// <summary>Where neighbours are in their places the cuts close with a gleam, and nothing is seen of what lies below.</summary>
    /// <param name="neighbours">1 for each that is there: above, right, below, left.</param>
    public void ShowJoined(Vector4 neighbours)
    {
        pieceRenderer.Set("_Joined", neighbours);
        cardboard.Enabled = shadow.Enabled = neighbours != Vector4.One;
        pieceRenderer.Set("_Glint", .6f);
        pieceRenderer.ValueTo("_Glint", 0, seconds: .5f);
    }

    /// <summary>Off the table its shadow falls farther away.</summary>
    public void Lift(bool isLifted) => shadow.LocalMoveTo(shadowPlace + (isLifted ? liftedShadow : Vector3.Zero), seconds: .12f);

    public void ResetPiece()
    {
        isMerged = true;
        SetOrderInLayer(joined);
        ResetRotation();
    }

    public void ResetRotation()
    {
        // A piece that still wobbles would come to rest as it lay before.
        Tween.KillAll(this);
        this.LocalRotateTo(Vector3.Zero, .15f);
    }

    public void BringToFront() => SetOrderInLayer(front);
    // Waits for its first user.
    public void PutBehind() => SetOrderInLayer(behind);

    public void SetOrderInLayer(int layer)
    {
        // Three sheets each, so that no cardboard covers the picture of a joined neighbour.
        (shadow.Order, cardboard.Order, pieceRenderer.Order) = (3 * layer, 3 * layer + 1, 3 * layer + 2);
        // All lie equally deep; the finger gets the topmost.
        pieceCollider.Center = new(0, 0, -layerDistance * layer);
    }

    public void Wobble()
    {
        if (!isMerged) this.PunchRotation(new(0, 0, 8), seconds: .85f, vibrato: 10, elasticity: 1);
    }

    /// <summary>Twice, tilted to one side and then to the other.</summary>
    /// <param name="middle">Of all that hops with it.</param>
    public void Hop(Vector3 middle)
    {
        var pivot = Transform.ToLocal(middle);
        Tween.KillAll(look);
        Tweens.Run(0, 1, hopSeconds, t =>
        {
            float swing = MathF.Sin(MathF.Tau * t) * (1 - t);
            var tilt = Motion.Around(Vector3.UnitZ, hopTilt * swing);
            ground.LocalRotation = look.LocalRotation = tilt;
            ground.LocalPosition = pivot - Vector3.Transform(pivot, tilt);
            look.LocalPosition = ground.LocalPosition + Vector3.UnitY * hopHeight * MathF.Abs(swing);
        }, Ease.Linear, look);
    }

    public void MovePieceToPosition(Vector3 position) => Holder.MoveTo(position, seconds: .3f, Ease.InQuad).OnComplete(() => Holder.Uncover(Holder.IsJoined));

    protected override void HandleTap()
    {
        if (!controller.IsGameComplete)
        {
            Sounds.Play(SFX.emb_brick_un_click, Transform);
            Holder.HopPieces();
        }
        if (!isMerged || !controller.IsGameComplete) return;
        IsTouchable = false;
        controller.NotifyNewGame();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        if (controller.IsGameComplete) return;
        Tween.KillAll(Holder);
        lastTouch = GetLocalTouchPosition(finger.PressPosition);
        isMoving = true;
        if (isRotated) ResetRotation();
        isRotated = false;
        Holder.GrabPieces();
        Sounds.Play(SFX.emb_brick_un_click, Transform);
        controller.RegisterInteraction(true);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        var touch = GetLocalTouchPosition(finger.Position);
        // Another hand may have finished the picture, or hold it too: then each does its share.
        if (isMoving && !controller.IsGameComplete) Holder.Transform.LocalPosition += (touch - lastTouch) / Math.Max(1, Holder.Hands);
        lastTouch = touch;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        // It lies where the finger left it, also after a quick throw.
        HandleDragUpdate(finger);
        bool isConnected = Holder.TryConnect(this);
        if (!isConnected && isMoving) Sounds.Play(SFX.emb_brick_drop, Transform);
        // The finished picture is on its way to the middle.
        if (!controller.IsGameComplete && Holder.Hands == 0) CheckIfPieceOutsideScreenBounds(isConnected);
        // Others make room where it comes to rest, not where it only passes.
        if ((isConnected || Holder.Hands == 0) && !Tween.IsMoving(Holder)) Holder.Uncover(isConnected);
        isMoving = false;
        Holder.ReleasePieces();
        controller.RegisterInteraction(false);
    }

    private Vector3 GetLocalTouchPosition(Vector2 finger)
    {
        var eye = Camera.Main;
        var point = eye.ScreenToWorld(finger, depth: -eye.Transform.Position.Z);
        return (Holder.Transform.Parent?.ToLocal(point) ?? point) with { Z = 0 };
    }

    private void CheckIfPieceOutsideScreenBounds(bool hasSnapped)
    {
        const float back = 2;
        Vector3 from = Holder.Transform.Position, view = Camera.Main.WorldToViewport(from), to = from;
        to.X += view.X > 1 ? -back : view.X < 0 ? back : 0;
        to.Y += view.Y > 1 ? -back : view.Y < 0 ? back : 0;
        if (Holder.IsJoined) to = from + Holder.WayIntoPicture(to - from, hasSnapped);
        // Half outside, or under a button, no finger would find it again.
        var middle = Camera.Main.ViewportToWorld(new(.5f, .5f, view.Z)) with { Z = from.Z };
        for (int i = 0; i < 30 && !CanBeReached(to - from); i++) to += (middle - to) * .15f;
        if (to != from) MovePieceToPosition(to);
    }

    private bool CanBeReached(Vector3 afterWay)
    {
        // What covers the middle covers everything for a moment, as the large hint does.
        bool isCovered = Interfaces.At(Screen.Size / 2) != null;
        return Holder.GetAllPieces().Exists(piece =>
        {
            var place = piece.Transform.Position + afterWay;
            var point = Camera.Main.WorldToScreen(place).XY();
            var margin = Camera.Main.WorldToScreen(place + new Vector3(seenShare * piece.Renderer.Sprite!.Size, 0)).XY() - point;
            return new Area(margin, Screen.Size - 2 * margin).Contains(point) && (isCovered || Interfaces.At(point) == null);
        });
    }
}
