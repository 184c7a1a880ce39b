using Mabbo.Audio;
using static Mabbo.BuildComponent;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What all things from the chest have in common, however they look.</summary>
internal static class StageProps
{
    private const float widestInHand = 1.1f;
    private const float wide = 1.8f, above = .6f;

    /// <summary>A toy to put somewhere. Its looks hang below what this returns, and face along +z there.</summary>
    /// <param name="size">The room that it takes on the board, and what fingers hit.</param>
    public static Transform FurnishToy(this BrickBuildingProp prop, Parts parts, Model look, Vector2 size, float depth = 1.4f)
    {
        prop.returnToOrigin = false;
        (prop.disapperParticleSystem, prop.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var body = parts.Spot("Look", yaw: 180);
        body.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, size.Y / 2, 0), new(size.X, size.Y, depth)));
        var jelly = parts.Spot("Jelly", under: body);
        parts.With<StagePlayBuildComponentProp>(component =>
        {
            (component.visibilityRenderer, component.baseTypeID) = (parts.Add(look, under: jelly).Get<MeshRenderer>()!, BaseType.One);
            component.polygonCollider2D = [new(-size.X / 2, 0), new(size.X / 2, 0), new(size.X / 2, size.Y), new(-size.X / 2, size.Y)];
        });
        parts.CanReturn();
        parts.With<StagePlayJellyOnTap>(tap => tap.animator = jelly.Add<Animator>(animator => animator.Repertoire = StagePlayJellyOnTap.Movements));
        parts.With<StagePlayKnockEffectOnTap>();
        parts.With<StagePlayGetsUp>();
        return jelly;
    }

    /// <summary>A toy to put somewhere or into a hand.</summary>
    /// <param name="grip">Where a hand takes hold of it.</param>
    public static Transform FurnishHeld(this StagePlayBrickBuildingHeldProp prop, Parts parts, Model look, Vector2 size, BrickBuildingHeldProp.PropType kind,
        Vector3 grip, float depth = 1.4f)
    {
        var jelly = prop.FurnishToy(parts, look, size, depth);
        prop.propTypeID = kind;
        prop.holdPosition = HoldPosition.EitherHand;
        // Farther forwards it would fall off the boards.
        prop.dropPropVelocity = new(0, 2, -2.5f);
        prop.look = jelly.Parent!;
        prop.grip = grip;
        prop.sizeInHand = MathF.Min(1, widestInHand / size.X);
        return jelly;
    }

    /// <summary>It can be put back into the chest, and pushes nothing off the stage.</summary>
    public static void CanReturn(this Parts parts)
    {
        parts.With<StagePlayReturnable>(item => item.returnAudioPlayer = parts.Sound(SFX.emb_item_transition));
        parts.With<StagePlayPassingThrough>();
        parts.With<StagePlayLiesStill>();
        parts.With<StagePlayFindsHold>();
    }

    /// <summary>Water finds it.</summary>
    public static StagePlayPouringTarget CanBeWatered(this Parts parts, float height)
    {
        var target = parts.Add<StagePlayPouringTarget>("Gets wet", new(0, height, 0));
        target.targetOffset = 3.3f;
        // From its foot up to above that: water that somebody pours lands low.
        target.Transform.Add<BoxCollider>(body =>
            (body.Center, body.Size, body.IsTrigger) = (new(0, (above - height) / 2, 0), new(wide, height + above, wide), true));
        parts.Thing.Get<StagePlayBuildComponentProp>()!.pouringTarget = target;
        return target;
    }

    /// <summary>Whoever stands beside its trunk steps out from below that.</summary>
    public static void HasCrown(this Parts parts, Vector2 middle, Vector2 half) => parts.Thing.Get<StagePlayBuildComponentProp>()!.crown =
        [middle - half, middle + half with { Y = -half.Y }, middle + half, middle + half with { X = -half.X }, middle - half];

    /// <summary>Heard whenever it comes onto the stage.</summary>
    public static void Spawns(this Parts parts, string id) => parts.With<StagePlayPropSpawnSound>(spawn => spawn.spawnSound = id);

    public static AudioPlayer Sound(this Parts parts, string id)
    {
        var player = parts.Add<AudioPlayer>("Sound");
        player.oneshotSFX = id;
        return player;
    }

    // What happens at a tap.

    /// <summary>Wherever it stands or lies.</summary>
    public static void Sounds(this Parts parts, string id) => parts.With<StagePlayPropAudioOnTap>(tap => tap.tapPlayers.Add(parts.Sound(id)));

    public static void Scatters(this Parts parts, ITemplate<ParticleSystem> what, Vector3 from, Transform under) =>
        parts.With<StagePlayPropParticlesOnTap>(tap => tap.particleSystems.Add(parts.Add(what, from, under: under)));

    /// <summary>Built in, it whirls like a wheel that looks at the child.</summary>
    public static void Whirls(this Parts parts, Model wheel, Vector3 at, Transform under)
    {
        // It turns about its own upright axis, which therefore looks ahead.
        var hub = parts.Spot("Hub", at, under: under);
        hub.LocalEulerAngles = new(90, 0, 0);
        parts.Add(wheel, under: hub).LocalEulerAngles = new(-90, 0, 0);
        parts.With<StagePlayFreeSpinOnTap>(tap => tap.spinGroup = hub);
    }

    /// <summary>Built in, it turns round once.</summary>
    public static void Turns(this Parts parts, Transform what) => parts.With<StagePlaySingleSpinOnTap>(tap => tap.spinGroup = what);

    /// <summary>Built in, it swings to and fro.</summary>
    public static void Swings(this Parts parts, Transform what) => parts.With<StagePlayPunchRotationOnTap>(tap => tap.spinGroup = what);
}
