namespace Mabbo.ShoppingTrip;

/// <summary>A bucket full of tulips that stands about in the shop, and rocks when it is tapped.</summary>
public static class TulipBucket
{
    public static ITemplate<RockingThing> Of(uint bucket, uint tulips) => RockingThing.Of(Model.Shared("Tulips in a bucket", (bucket, tulips), kit =>
    {
        // Only the bucket throws a shadow.
        kit.Add(Toys.Bucket(bucket)).AsDetail();
        for (int i = 0; i < 6; i++)
        {
            var way = Outline.Angle(i * MathF.Tau / 5 + .3f) * (i == 5 ? 0 : 1);
            kit.Group(ModelKit.PlaceOf(new(way.X * .26f, .5f, way.Y * .26f), pitch: way.Y * 16, roll: way.X * -16), () => Plants.Tulip(i % 2 == 0 ? tulips : Palette.Butter, i == 5 ? 1.15f : .9f).Build(kit));
        }
    }), SFX.emb_swish_small, lean: 9);
}
