using SkiaSharp;
using static Mabbo.Beat;

namespace Mabbo.BirthdayParty;

/// <summary>How the invitation looks and moves: an envelope with a heart, and in it a card on which a cake stands up.</summary>
public static class InvitationCard
{
    private const float width = 3.5f, height = 2.3f;

    private static readonly Model envelope = new("Envelope", kit =>
    {
        kit.Paint(Palette.Pink).At(0, 0, 0).Extrude(Outline.RoundRect(width, height, .2f, 4), .12f, .05f);
        // Three flaps of the front that meet in its middle.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(0xFF9DBB).At(0, 0, .07f).Extrude(Outline.Fillet(side > 0 ? [new(width / 2, -height / 2), new(width / 2, height / 2), new(-.1f, 0)] : [new(-width / 2, height / 2), new(-width / 2, -height / 2), new(.1f, 0)], .14f, 3, closed: true), .06f, .025f);
        kit.Paint(0xFF86AB).At(0, 0, .075f).Extrude(Outline.Fillet([new(-width / 2, -height / 2), new(width / 2, -height / 2), new(0, .15f)], .16f, 3, closed: true), .07f, .03f);
    });

    private static readonly Model flap = new("Flap", kit =>
    {
        kit.Paint(0xFFC9DA).At(0, 0, 0).Extrude(Outline.Fillet([new(-width / 2 + .04f, 0), new(0, -1.42f), new(width / 2 - .04f, 0)], .18f, 3, closed: true), .08f, .035f);
        kit.Paint(Palette.Coral, .6f).At(0, -1.12f, .07f).Extrude(Outline.Heart(.36f), .12f, .012f, 1);
    });

    private static readonly Model card = new("Invitation", kit =>
    {
        kit.Paint(Palette.White, .3f).At(0, 0, 0).Extrude(Outline.RoundRect(2.9f, 2.1f, .18f, 4), .08f, .035f);
        kit.Paint(Palette.Sunflower, .3f).At(0, 0, .03f).Extrude(Outline.RoundRect(2.62f, 1.82f, .14f, 4), .06f, .025f).Paint(0xFFF3D6, .3f).At(0, 0, .05f).Extrude(Outline.RoundRect(2.48f, 1.68f, .12f, 4), .06f, .025f);
        foreach (var (x, y, colour) in new[] { (-1.0f, .55f, Palette.Coral), (1.0f, .5f, Palette.Teal), (-.95f, -.35f, Palette.Sky), (.95f, -.4f, Palette.Lavender), (-.62f, .2f, Palette.Sunflower), (.66f, .05f, Palette.Pink) })
            kit.Paint(colour).At(x, y, .1f).Ball(.08f, .08f, .04f, 3);
    });

    private static readonly Model cake = new("Paper cake", kit =>
    {
        foreach (var (y, half, sponge, icing) in new[] { (0f, .62f, Palette.Butter, Palette.Berry), (.40f, .40f, Palette.White, Palette.Pink) })
        {
            kit.Paint(sponge).At(0, y + .18f, 0).Box(half * 2, .36f, .3f, .06f, 2).Paint(icing).At(0, y + .34f, 0).Box(half * 2 + .08f, .14f, .36f, .065f, 2);
            for (int i = -2; i <= 2; i++) kit.At(i * half * .42f, y + .27f - i * i % 2 * .04f, .13f).Ball(.075f, .1f, .06f, 3);
        }
        for (int i = -1; i <= 1; i++)
            kit.Paint(i == 0 ? Palette.Coral : Palette.Sky).At(i * .22f, .86f, 0).Cylinder(.045f, .26f, .02f, 10).Paint(Palette.Sunflower, glow: .6f).At(i * .22f, 1.2f, 0).Ball(.06f, .1f, .06f, 3);
    });

    /// <summary>What the room is wrapped in meanwhile.</summary>
    private static readonly Picture paper = new(840, 330, canvas =>
    {
        using var rosy = new SKPaint { Shader = SKShader.CreateRadialGradient(new(420, 150), 420, [new(0xFFFFF3E6), new(0xFFFFD9E2), new(0xFFF9B7CC)], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, 840, 330, rosy);
        uint[] colours = [0x66FF7D60, 0x66FFC52B, 0x6619B3A6, 0x6662BFF0, 0x66A68BE0];
        for (int i = 0; i < 130; i++)
        {
            using var dot = new SKPaint { Color = new(colours[i % colours.Length]), IsAntialias = true };
            canvas.DrawCircle(i * 519.2f % 840, i * .7549f % 1 * 330, 4 + i % 4 * 1.6f, dot);
        }
    }) { Name = "wrapping paper" };

    /// <summary>Stands at the point where the viewer's gaze meets it, and looks back at him.</summary>
    public static readonly Template<WelcomePartyInvitation> Template = new("Invitation", (invitation, parts) =>
    {
        var group = invitation.inviteGroup = parts.Spot("Card");
        invitation.backgroundSprite = parts.Add<SpriteRenderer>("Wrapping paper", new(0, 0, 1.5f), under: group);
        (invitation.backgroundSprite.Sprite, invitation.backgroundSprite.Colour) = (new(paper, dotsPerUnit: 60), new(0, 0, 0, 0));
        invitation.invitationTappable = parts.Add<WelcomePartyInvitationTappable>("Invitation card", under: group);
        invitation.onTapCollider = invitation.invitationTappable.Transform.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(16, 7, .4f), true));

        var whole = parts.Spot("Letter", yaw: 180, under: group);
        parts.Add(envelope, under: whole);
        var letter = parts.Add(card, new(0, 0, .02f), under: whole);
        var treat = parts.Add(cake, new(0, -.62f, .1f), under: letter);
        var lid = parts.Add(flap, new(0, height / 2 - .05f, .13f), under: whole);
        // It floats before the whole room: no shadow of it belongs on the wall.
        foreach (var renderer in whole.AllInChildren<MeshRenderer>()) renderer.CastsShadow = false;

        invitation.animator = parts.With<Animator>();
        var movements = invitation.animator.Repertoire;
        movements.Add(new("Invitation-Hidden", .1f, (_, _) => Show(0, 0, 0), on: "Hidden"));
        movements.Add(new Clip("Invitation-Revealing", 1.1f, (_, t) =>
        {
            // Sails down like a leaf and settles.
            float down = Easing.Back.Out(Rise(t, 0, .85f));
            Place(new(1.1f * Swing(t, 1) * (1 - t), 4.6f * (1 - down), 0), roll: 26 * Swing(t, 1.5f) * (1 - t), scale: 1);
            Show(0, 0, 0);
        }, on: "Reveal").At(.8f, nameof(WelcomePartyInvitation.EnableInvitationDisplayed)));
        movements.Add(new("Invitation-Waiting", 2.4f, (_, t) =>
        {
            Place(new(0, .06f * Swing(t), 0), roll: 2.5f * Swing(t, 1, .2f), scale: 1 + .025f * Bounce(t, 2));
            Show(0, 0, 0);
        }, when: "IsWaiting", loops: true));
        movements.Add(new("Invitation-Inviting", .9f, (_, t) => Place(new(0, .35f * Throw(t, 0, .7f), 0), roll: 12 * Swing(t, 3) * (1 - t), scale: 1 + .08f * Throw(t, 0, 1)), on: "Timeout"));
        movements.Add(new Clip("Invitation-Opening", 3.6f, (_, t) =>
        {
            Show(opened: Rise(t, 0, .12f), risen: Easing.Back.Out(Rise(t, .10f, .28f)), cakeSize: Easing.Back.Out(Rise(t, .24f, .36f)));
            float away = Rise(t, .74f, .94f);
            Place(new(0, -.75f * Rise(t, .08f, .26f) + 6.5f * away * away, 0), roll: 3 * Swing(t, 5) * Stay(t, .3f, .36f, .66f, .74f), scale: 1 - .1f * Throw(t, 0, .1f));
        }, on: "Open").At(.72f, nameof(WelcomePartyInvitation.ClearInvitation)).At(.96f, nameof(WelcomePartyInvitation.InviatationComplete)));

        void Place(Vector3 at, float roll, float scale) => (whole.LocalPosition, whole.LocalEulerAngles, whole.LocalScale) = (at, new(0, 180, roll), new(scale));

        void Show(float opened, float risen, float cakeSize)
        {
            lid.LocalEulerAngles = new(-178 * opened, 0, 0);
            // Out of the envelope, then before it.
            (letter.LocalPosition, letter.LocalScale) = (new(0, 1.05f * risen, -.1f + .42f * Math.Clamp(risen, 0, 1)), new(.92f + .06f * risen));
            treat.LocalScale = new(1.25f * cakeSize);
        }
    });
}
