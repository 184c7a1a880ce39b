/*
 * Makes the invitation entirely in code: models for envelope, flap, seal, card and cake, a drawn
 * wrapping paper and photos of the two hosts. Template hangs them under one letter and gives the
 * animator its clips. The clips pose the parts through Place, Peep and Show, which work out each
 * pose from their arguments alone and remember nothing. Triggers such as "Reveal" and "Open"
 * choose the clip, and at set moments a clip calls back into WelcomePartyInvitation.
 */
using SkiaSharp;
using static Mabbo.Beat;

namespace Mabbo.BirthdayParty;

/// <summary>
/// How the invitation looks and moves: a golden seal with a laughing heart keeps the envelope closed, two children in party hats look over its
/// edge, and in it is a card on which a cake stands up.
/// </summary>
public static class InvitationCard
{
    /// <summary>
    /// The tip is where the flap ends, measured down from its hinge. Its corner is drawn at -1.42,
    /// but rounding takes some of it away. The piping and the seal are placed by this value.
    /// </summary>
    private const float width = 3.5f, height = 2.3f, tip = -1.34f;

    public static readonly Snapshot
        Zindle = Snapshot.CutOut("BirthdayParty/invites-zindle", set => Invite(set, Hobbins.Zindle)),
        Tobble = Snapshot.CutOut("BirthdayParty/invites-tobble", set => Invite(set, Hobbins.Tobble));

    private static readonly Model envelope = new("Envelope", kit =>
    {
        kit.Paint(Palette.Pink).At(0, 0, 0).Extrude(Outline.RoundRect(width, height, .26f, 6), .2f, .09f, 4);
        // Three flaps of the front that meet in its middle.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(0xFF9DBB).At(0, 0, .09f).Extrude(Outline.Fillet(side > 0 ? [new(width / 2, -height / 2), new(width / 2, height / 2), new(-.1f, 0)] : [new(-width / 2, height / 2), new(-width / 2, -height / 2), new(.1f, 0)], .2f, 5, closed: true), .08f, .035f, 3);
        // Lies .01 further forward than the side flaps and is thicker, so it covers their edges
        // instead of flickering with them.
        kit.Paint(0xFF86AB).At(0, 0, .1f).Extrude(Outline.Fillet([new(-width / 2, -height / 2), new(width / 2, -height / 2), new(0, .15f)], .2f, 5, closed: true), .1f, .045f, 3);
        // Runs along the two upper edges of the lower flap. The three middle points lead it round
        // the blunted corner.
        Pipe(kit, .16f, new(-width / 2 + .12f, -height / 2 + .14f), new(-.16f, -.03f), new(0, .05f), new(.16f, -.03f), new(width / 2 - .12f, -height / 2 + .14f));
        // Party confetti, pressed into the paper.
        foreach (var (x, y, turn) in new[] { (-1.42f, .42f, 10), (-1.0f, .02f, 40), (-1.45f, -.3f, 70), (1.42f, .4f, 25), (1.0f, 0, 55), (1.46f, -.32f, 5) })
            kit.Paint(Palette.White, .6f).At(x, y, .15f, roll: turn).Extrude(Outline.Star(.13f), .05f, .02f, 1);
        foreach (var (x, y, colour) in new[] { (-.95f, -.84f, Palette.Sunflower), (-.45f, -.62f, Palette.White), (0, -.9f, Palette.Sky),
            (.45f, -.64f, Palette.White), (.95f, -.84f, Palette.Sunflower) })
            kit.Paint(colour, .6f).At(x, y, .17f).Ball(.085f, .085f, .04f, 4);
    });

    private static readonly Model flap = new("Flap", kit =>
    {
        // Its upper edge lies at y = 0, so turning the model about x opens it like a lid.
        kit.Paint(0xFFC9DA).At(0, 0, 0).Extrude(Outline.Fillet([new(-width / 2 + .04f, 0), new(0, -1.42f), new(width / 2 - .04f, 0)], .22f, 6, closed: true), .1f, .045f, 3);
        Pipe(kit, .05f, new(-width / 2 + .2f, -.08f), new(-.22f, tip + .14f), new(0, tip + .06f), new(.22f, tip + .14f), new(width / 2 - .2f, -.08f));
        foreach (var (x, y, size) in new[] { (-.98f, -.26f, .12f), (-.5f, -.3f, .15f), (0, -.24f, .17f), (.5f, -.3f, .15f), (.98f, -.26f, .12f) })
            kit.Paint(Palette.White, .5f).At(x, y, .05f).Extrude(Outline.Heart(size), .05f, .02f, 2);
    });

    private static readonly Model seal = new("Golden seal", kit =>
    {
        for (int i = 0; i < 14; i++)
        {
            // Fourteen beads about 26 degrees apart. Their centres lie almost on the rim of the
            // disc (.47 against .48), so half of each stands out as a scalloped edge.
            var at = Outline.Angle(i * MathF.Tau / 14) * .47f;
            kit.Paint(Palette.Sunflower, .9f).At(at.X, at.Y, 0).Ball(.12f, .12f, .08f, 4);
        }
        // No new paint: it keeps the gold of the last bead.
        kit.At(0, 0, 0).Extrude(Outline.Circle(.48f, 40), .16f, .06f, 3);
        kit.Paint(Palette.Coral, .9f).At(0, .02f, .1f).Extrude(Outline.Heart(.4f), .2f, .09f, 5);
        // Just before the front of the heart, which lies at .2.
        kit.Group(0, .06f, .21f, 0, () => kit.AddFace(0, size: .95f, mood: FaceMood.Laughing));
    });

    /// <summary>
    /// The points are flat, and all get the same depth, so it must be more than that of the paper
    /// below.
    /// </summary>
    private static void Pipe(ModelKit kit, float depth, params Vector2[] along) =>
        kit.Paint(Palette.Sunflower, .9f).At(0, 0, 0).Tube([.. along.Select(p => new Vector3(p, depth))], .035f, 8);

    /// <summary>
    /// The pose comes first, because the hat goes onto the posed figure that it returns.
    /// </summary>
    private static void Invite(SetBuilder set, Figure figure) => PartyHat.PutOn(set.Pose(figure, "Cheer", moment: .7f), figure);

    private static readonly Model card = new("Invitation", kit =>
    {
        kit.Paint(Palette.White, .3f).At(0, 0, 0).Extrude(Outline.RoundRect(2.9f, 2.1f, .18f, 4), .08f, .035f);
        // Each layer is smaller and its front .02 further forward (.04, .06, .08). So a white rim
        // of .14 and a golden one of .07 remain visible.
        kit.Paint(Palette.Sunflower, .3f).At(0, 0, .03f).Extrude(Outline.RoundRect(2.62f, 1.82f, .14f, 4), .06f, .025f).Paint(0xFFF3D6, .3f).At(0, 0, .05f).Extrude(Outline.RoundRect(2.48f, 1.68f, .12f, 4), .06f, .025f);
        // Flags along its upper edge, and balls of confetti.
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Lavender, Palette.Pink, Palette.Sky, Palette.Coral];
        // The flags hang in a parabola: the middle one (i = 3) at .66, the first and last at .76.
        // A different number of flags needs other values than 3 and 9.
        for (int i = 0; i < colours.Length; i++)
            kit.Paint(colours[i]).At((i - 3) * .34f, .76f - .1f * (1 - (i - 3) * (i - 3) / 9f), .09f).Extrude(Outline.Fillet([new(-.14f, 0), new(0, -.28f), new(.14f, 0)], .03f, 2, closed: true), .05f, .02f, 1);
        foreach (var (x, y, colour) in new[] { (-1.05f, .2f, Palette.Teal), (1.05f, .16f, Palette.Coral), (-.98f, -.4f, Palette.Sky),
            (.98f, -.44f, Palette.Lavender) })
            kit.Paint(colour).At(x, y, .1f).Ball(.08f, .08f, .04f, 3);
    });

    private static readonly Model cake = new("Paper cake", kit =>
    {
        // The second tier starts at .40, on top of the first, and is about two thirds as wide.
        foreach (var (y, half, sponge, icing) in new[] { (0f, .62f, Palette.Butter, Palette.Berry), (.40f, .40f, Palette.White, Palette.Pink) })
        {
            kit.Paint(sponge).At(0, y + .18f, 0).Box(half * 2, .36f, .3f, .06f, 2).Paint(icing).At(0, y + .34f, 0).Box(half * 2 + .08f, .14f, .36f, .065f, 2);
            // Drops in the colour of the icing. i * i % 2 is 1 only for -1 and 1, so those two
            // hang .04 lower than the others.
            for (int i = -2; i <= 2; i++) kit.At(i * half * .42f, y + .27f - i * i % 2 * .04f, .13f).Ball(.075f, .1f, .06f, 3);
        }
        for (int i = -1; i <= 1; i++)
            kit.Paint(i == 0 ? Palette.Coral : Palette.Sky).At(i * .22f, .86f, 0).Cylinder(.045f, .26f, .02f, 10).Paint(Palette.Sunflower, glow: .6f).At(i * .22f, 1.2f, 0).Ball(.06f, .1f, .06f, 3);
    });

    /// <summary>What the room is wrapped in meanwhile. It is high enough for narrow screens.</summary>
    private static readonly Picture paper = new(840, 480, canvas =>
    {
        // The centre lies a little above the middle. Beyond the radius of 420 the last colour goes
        // on into the corners.
        using var rosy = new SKPaint { Shader =
            SKShader.CreateRadialGradient(new(420, 220), 420, [new(0xFFFFF3E6), new(0xFFFFD9E2), new(0xFFF9B7CC)], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, 840, 480, rosy);
        // The leading 66 is the alpha, 40 percent, so the gradient shines through.
        uint[] colours = [0x66FF7D60, 0x66FFC52B, 0x6619B3A6, 0x6662BFF0, 0x66A68BE0];
        for (int i = 0; i < 190; i++)
        {
            using var dot = new SKPaint { Color = new(colours[i % colours.Length]), IsAntialias = true };
            // Fixed steps wrapped round the edges scatter the dots without chance, so the paper
            // looks the same each time. Dot 2, for example, lies at x = 1038.4 - 840 = 198.4 and y
            // = .5098 * 480, about 245, with a radius of 7.2.
            canvas.DrawCircle(i * 519.2f % 840, i * .7549f % 1 * 480, 4 + i % 4 * 1.6f, dot);
        }
    }) { Name = "wrapping paper" };

    /// <summary>Stands at the point where the viewer's gaze meets it, and looks back at him.</summary>
    public static readonly Template<WelcomePartyInvitation> Template = new("Invitation", (invitation, parts) =>
    {
        var group = invitation.inviteGroup = parts.Spot("Card");
        // Stands 1.5 behind the letter and starts fully transparent.
        invitation.backgroundSprite = parts.Add<SpriteRenderer>("Wrapping paper", new(0, 0, 1.5f), under: group);
        (invitation.backgroundSprite.Sprite, invitation.backgroundSprite.Colour) = (new(paper, dotsPerUnit: 60), new(0, 0, 0, 0));
        invitation.invitationTappable = parts.Add<WelcomePartyInvitationTappable>("Invitation card", under: group);
        // Larger than the wrapping paper, which is 14 by 8 units, so a tap beside the envelope
        // counts too.
        invitation.onTapCollider = invitation.invitationTappable.Transform.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(16, 9, .4f), true));

        // The models have their fronts at positive z, and the half turn brings these to the
        // viewer. Place writes the same 180 each time and must keep it.
        var whole = parts.Spot("Letter", yaw: 180, under: group);
        parts.Add(envelope, under: whole);
        var letter = parts.Add(card, new(0, 0, .02f), under: whole);
        // Under the card, so it rises and grows together with it.
        var treat = parts.Add(cake, new(0, -.62f, .1f), under: letter);
        var lid = parts.Add(flap, new(0, height / 2 - .05f, .13f), under: whole);
        // Comes to y = -.09, over the tip of the flap. It does not hang under the flap and so does
        // not swing up with it; Show makes it vanish instead.
        var stamp = parts.Add(seal, new(0, height / 2 + tip + .1f, .2f), under: whole);
        var twinkling = parts.Add(SceneEffects.GlitterTrail, new(0, 0, .4f), under: whole);
        (twinkling.RateOverTime, twinkling.Source, twinkling.Reach) = (5, Source.Ball, new(1.9f, 1.3f, .1f));
        // It belongs to the card, not to the parents' panel above it.
        twinkling.Transform.Layer = Layers.Default;
        // Peep goes by this order: the first stands on the side of positive x, the second on the
        // other.
        Transform[] hosts = [Host(Zindle), Host(Tobble)];
        // It floats before the whole room: no shadow of it belongs on the wall.
        whole.CastNoShadow();

        invitation.animator = parts.With<Animator>();
        var movements = invitation.animator.Repertoire;
        movements.Add(new("Invitation-Hidden", .1f, (_, _) => Show(0, 0, 0), on: "Hidden"));
        movements.Add(new Clip("Invitation-Revealing", 1.1f, (_, t) =>
        {
            // Sails down like a leaf and settles.
            float down = Easing.Back.Out(Rise(t, 0, .85f));
            // Sway and tilt are multiplied by 1 - t, so the letter ends upright and in the middle,
            // however far it swung.
            Place(new(1.1f * Swing(t, 1) * (1 - t), 4.6f * (1 - down), 0), roll: 26 * Swing(t, 1.5f) * (1 - t), scale: 1);
            Show(0, 0, 0);
            Peep(Easing.Back.Out(Rise(t, .7f, .9f)), Easing.Back.Out(Rise(t, .8f, 1)));
        }, on: "Reveal").At(.8f, nameof(WelcomePartyInvitation.EnableInvitationDisplayed)));
        movements.Add(new("Invitation-Waiting", 4.8f, (_, t) =>
        {
            Place(new(0, .06f * Swing(t, 2), 0), roll: 2.5f * Swing(t, 2, .2f), scale: 1 + .025f * Bounce(t, 4));
            Show(0, 0, 0);
            // Has to come after Show, which sets this scale as well.
            stamp.LocalScale = new(1 + .1f * Bounce(t, 6));
            // One ducks, then the other.
            Peep(1 - Stay(t, .2f, .26f, .36f, .42f), 1 - Stay(t, .7f, .76f, .86f, .92f));
        }, when: "IsWaiting", loops: true));
        movements.Add(new("Invitation-Inviting", .9f, (_, t) =>
        {
            Place(new(0, .35f * Throw(t, 0, .7f), 0), roll: 12 * Swing(t, 3) * (1 - t), scale: 1 + .08f * Throw(t, 0, 1));
            Peep(1, 1);
        }, on: "Timeout"));
        // The steps overlap: the flap is open at .12, the card rises from .10 to .28 and the cake
        // grows from .24 to .36. ClearInvitation is called at .72, just before the letter flies
        // off at .74, and InviatationComplete at .96, when it has been gone since .94.
        movements.Add(new Clip("Invitation-Opening", 3.6f, (_, t) =>
        {
            Show(opened: Rise(t, 0, .12f), risen: Easing.Back.Out(Rise(t, .10f, .28f)), cakeSize: Easing.Back.Out(Rise(t, .24f, .36f)));
            float away = Rise(t, .74f, .94f);
            // Squared, the flight starts slowly: halfway through its time the letter has risen by
            // only a quarter of the 6.5. First it sinks by .28, to make room for the card above
            // it.
            Place(new(0, -.28f * Rise(t, .08f, .26f) + 6.5f * away * away, 0), roll: 3 * Swing(t, 5) * Stay(t, .3f, .36f, .66f, .74f),
                scale: 1 - .1f * Throw(t, 0, .1f));
            // The two bob between .9 and 1.1, the second slightly ahead, so they do not move as
            // one.
            Peep(.9f + .2f * Bounce(t, 7), .9f + .2f * Bounce(t + .07f, 7), aside: Rise(t, .04f, .2f));
        }, on: "Open").At(.72f, nameof(WelcomePartyInvitation.ClearInvitation)).At(.96f, nameof(WelcomePartyInvitation.InviatationComplete)));

        Transform Host(Snapshot photo)
        {
            // This half turn cancels that of the letter, so the photo faces the way it would
            // without either.
            var host = parts.Add<SpriteRenderer>("Host", yaw: 180, under: whole);
            // Makes each photo 2.5 units high, whatever its resolution: 500 dots give 200 per
            // unit.
            host.Sprite = new(photo.Picture, dotsPerUnit: photo.Picture.Height / 2.5f);
            return host.Transform;
        }

        // Positions count from a point .62 below the middle, which leaves room above for the heads
        // and the card.
        void Place(Vector3 at, float roll, float scale) =>
            (whole.LocalPosition, whole.LocalEulerAngles, whole.LocalScale) = (at - Vector3.UnitY * .62f, new(0, 180, roll), new(scale));

        // How far each of the two looks over the edge; aside they make room for the card.
        void Peep(float first, float second, float aside = 0)
        {
            // From -.15 when ducked to 1.4 when up, and from .85 to 2 sideways when aside. The
            // depth of -.3 keeps both behind the envelope.
            hosts[0].LocalPosition = new(.85f + 1.15f * aside, -.15f + 1.55f * first, -.3f);
            hosts[1].LocalPosition = new(-.85f - 1.15f * aside, -.15f + 1.55f * second, -.3f);
            // Whoever ducks makes himself small: else his feet stick out below.
            hosts[0].LocalScale = new(.8f + .2f * MathF.Min(1, first));
            // The height may overshoot 1, but the size stops there.
            hosts[1].LocalScale = new(.8f + .2f * MathF.Min(1, second));
        }

        // As risen goes from 0 to 1, the card climbs 1.05 and comes forward from -.1, inside the
        // envelope, to .32, before it. Only the depth is clamped: the eased value shoots past 1,
        // which suits the height but would push the card too far forward.
        void Show(float opened, float risen, float cakeSize)
        {
            // Short of a full half turn, the flap stands up behind the card and leans slightly.
            lid.LocalEulerAngles = new(-178 * opened, 0, 0);
            // The seal springs open first.
            stamp.LocalScale = new((1 + .5f * Throw(opened, 0, .4f)) * (1 - Rise(opened, .2f, .6f)));
            // Out of the envelope, then before it. Nobody sees it there before.
            letter.Active = opened > 0;
            (letter.LocalPosition, letter.LocalScale) = (new(0, 1.05f * risen, -.1f + .42f * Math.Clamp(risen, 0, 1)), new(.92f + .06f * risen));
            // At 0 the cake has no size, so the card comes out flat and the cake pops up later.
            treat.LocalScale = new(1.25f * cakeSize);
        }
    });
}
