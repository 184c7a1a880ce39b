/*
 * Builds the toys that suit any play: balloons in several colours, the numbers from one to ten, a
 * teddy, a picture book and a pot of paint. Balloons and numbers are lists made in one go, with a
 * toy for each colour or number; the others are single toys. Most go through StageToy.Of with a
 * model and a recipe, but a balloon gets its template and its picture by hand, so its colour is
 * set in both.
 */
using static Mabbo.BrickBuildingHeldProp;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Good for any play.</summary>
internal static class PlayroomToys
{
    /// <summary>
    /// Has to stay above Balloons: static fields are filled in the order they are written, and that
    /// list runs through the colours at once.
    /// </summary>
    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Lavender, Palette.Pink];

    /// <summary>In all colours.</summary>
    public static readonly IReadOnlyList<StageToy> Balloons = [.. colours.Select(colour =>
    {
        // Six hex digits with leading zeros, so 0x0A9E20 would give "0a9e20". Toy and picture are
        // both named by it, so the colours must differ from each other.
        var name = $"Balloon {colour:x6}";
        var template = new Template<StagePlayBalloon>("Balloon", (prop, parts) =>
        {
            // Furnish comes first, as the material and the renderer used further down are taken
            // from the balloon it has fitted out.
            var balloon = parts.With<Balloon>(balloon => Balloon.Furnish(balloon, parts));
            balloon.balloonMaterial.color = colour;
            (prop.returnToOrigin, prop.useDragOffset) = (false, true);
            (prop.disapperParticleSystem, prop.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
            prop.propTypeID = PropType.Balloon;
            prop.holdPosition = HoldPosition.EitherHand;
            prop.armLiftAmount = 1;
            prop.look = parts.Spot("Look");
            parts.With<StagePlayBuildComponentProp>(component =>
                (component.visibilityRenderer, component.baseTypeID, component.spawnHeight) = (balloon.visibilityRenderer, BuildComponent.BaseType.One, 1));
            parts.CanReturn();
        });
        // The picture shows a plain balloon model tinted here, not the template above. A change to
        // the look of one does not reach the other.
        return new StageToy(name, template,
            Snapshot.CutOut($"ZindlesStagePlay/{name}", set => set.Place(Toys.Balloon).Get<MeshRenderer>()!.Colour = colour, 220));
    })];

    private static readonly Model plinth = new("Plinth", kit => kit.Paint(Palette.White, .55f).At(0, .17f, 0).Box(1.5f, .34f, 1, .1f, 3));

    /// <summary>From one to ten. A tap reads them out.</summary>
    public static readonly IReadOnlyList<StageToy> Numbers =
        [.. Enumerable.Range(1, 10).Select(number => StageToy.Of<StagePlayBrickBuildingProp>($"Number {number}", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, plinth, new(1.3f, 2.2f), depth: 1);
        // Stands on the plinth, whose top is at .34. The numeral and the voice below take the same
        // number, so what is read out is what is seen.
        parts.Add(Toys.Numeral(number), new(0, 1.2f, 0), scale: 1.3f, under: body);
        parts.With<StagePlayNumberReadOnTap>(tap => (tap.audioSource, tap.number) = (parts.Add<AudioSource>("Voice"), number));
    }, yaw: 0))];

    private static readonly Model teddy = new("Large teddy", kit => kit.Group(ModelKit.PlaceOf(default, scale: 1.3f), () => Toys.Teddy().Build(kit)));

    public static readonly StageToy Teddy = StageToy.Of<StagePlayPlush>("Teddy", (prop, parts) =>
    {
        prop.FurnishHeld(parts, teddy, new(1.4f, 1.95f), PropType.Bear, grip: new(0, 1.15f, -.15f));
        parts.Sounds(SFX.tqz_teddy_brick);
    });

    private static readonly Model book = new("Picture book", kit =>
    {
        // Two covers at .24 before and behind leave room for pages .4 thick, and the bar at x .7
        // joins them as a spine. The signs further down sit at .31, just proud of the front cover.
        kit.Paint(Palette.Coral, .5f).At(0, .95f, .24f).Extrude(Outline.RoundRect(1.45f, 1.9f, .1f), .1f, .04f).At(0, .95f, -.24f).Extrude(Outline.RoundRect(1.45f, 1.9f, .1f), .1f, .04f).At(.7f, .95f, 0).Box(.12f, 1.9f, .55f, .05f, 2);
        kit.Paint(Palette.White, .2f).At(-.02f, .95f, 0).Box(1.3f, 1.76f, .4f, .03f);
        // Three signs that every child knows.
        kit.Paint(Palette.Sunflower, .5f).At(0, 1.42f, .31f).Extrude(Outline.Fillet(Outline.Star(.32f), .05f, 3, closed: true), .08f, .03f).Paint(Palette.Sky, .5f).At(-.34f, .62f, .31f).Extrude(Outline.Circle(.24f, 24), .08f, .03f).Paint(Palette.White, .5f).At(.32f, .62f, .31f).Extrude(Outline.Heart(.25f), .08f, .03f);
    });

    public static readonly StageToy Book = StageToy.Of<StagePlayBrickBuildingProp>("Picture book", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, book, new(1.5f, 1.95f), depth: .8f);
        parts.Sounds(SFX.tqz_book_abc);
        // Swings the parent and so the whole book, for it has no fixed frame.
        parts.Swings(body.Parent!);
    }, yaw: 24);

    private static readonly Model paint = new("Pot of paint", kit =>
    {
        // The outline goes up the outside, over the rim at 1.32 and down to 1.15 within. The paint
        // fills it to 1.26 and stays below the rim.
        kit.Paint(Palette.Silver, .8f).At(0, 0, 0).Lathe(30, Outline.Fillet([new(0, 0), new(.72f, 0), new(.74f, 1.2f), new(.8f, 1.22f), new(.8f, 1.32f), new(.66f, 1.32f), new(.66f, 1.15f), new(0, 1.15f)], .04f, 3, closed: false));
        kit.Paint(Palette.Berry, .85f).At(0, 1.14f, 0).Cylinder(.67f, .12f, .05f, 30);
        // Seven drips over the front, from -1.2 to 1.2 radians. Longer ones are set lower by as
        // much as they grow, so they share a top: 1.0 + .34, .86 + .48 and .72 + .62 each give
        // 1.34.
        for (int i = 0; i < 7; i++) kit.At(.74f * MathF.Sin(i * .4f - 1.2f), 1.22f - .22f - .14f * (i % 3), .74f * MathF.Cos(i * .4f - 1.2f)).Ball(.17f, .34f + .14f * (i % 3), .08f, 4);
        kit.Paint(Palette.Wood, .4f).At(.22f, 1.1f, -.1f, roll: -24).Cylinder(.08f, 1.35f, .04f, 12);
    });

    public static readonly StageToy Paint = StageToy.Of<StagePlayBrickBuildingProp>("Pot of paint", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, paint, new(1.6f, 1.4f));
        parts.Sounds(SFX.tqz_paint_splash);
        parts.Scatters(StageEffects.Drops(Palette.Berry, speed: 6), new(0, 1.3f, 0), body);
    });
}
