namespace Mabbo.ZindlesHealthCheck;

/// <summary>Hangs around the doctor's neck. Held to somebody's chest it lets the heart be heard.</summary>
public class StethoscopeProp : BaseUserProp<StethoscopeInteractionTarget>
{
    private const float beatsPerSecond = 1.5f;
    /// <summary>From a chest to where it is held, to the right or the left.</summary>
    private static readonly Vector3 aside = new(1.2f, 0, 0), above = new(0, .35f, 0);

    /// <summary>What is held to the chest; it points along +z.</summary>
    public static readonly Model Bell = new("Bell", kit => kit
        .Paint(Palette.Silver, .9f).At(0, 0, .1f, pitch: 90).Drum(.30f, .18f, .07f, 24, 3).Paint(Palette.Sky).At(0, 0, .21f, pitch: 90).Drum(.22f, .04f, .015f, 20, 1));

    private static readonly Model look = new("Stethoscope", kit =>
    {
        kit.Add(Bell);
        kit.Paint(Palette.Navy).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 0, 0), new(0, .05f, -.7f), new(0, .45f, -1), 10), .085f, 10);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Navy).At(0, 0, 0).Tube(ModelKit.Curve(new(0, .45f, -1), new(side * .75f, .9f, -1.1f), new(side * .42f, 1.5f, -.9f), 10), .075f, 10);
            kit.Paint(Palette.Silver, .8f).At(side * .42f, 1.52f, -.9f).Ball(.13f, 4);
        }
    });

    public static readonly Template<StethoscopeProp> Template = new("Stethoscope", (stethoscope, parts) =>
    {
        stethoscope.group = parts.Spot("Listens");
        parts.Add(look, under: stethoscope.group);
        (stethoscope.holdPosition, stethoscope.dragRotation, stethoscope.belowYOffset) = (HoldPosition.EitherHand, new(0, 90, 0), 1);
        // Its tubes lean away from the face.
        stethoscope.rotationOffsetMultiplier = new(-3, 0, 0);
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.36f, true));
    });

    /// <summary>Its home on the doctor.</summary>
    public AlternateParentPropHoldPoint originPoint;
    /// <summary>What one sees of it there.</summary>
    public Renderer worn;

    private int beats;

    /// <summary>A quick hand has taken it away again before the heart could beat.</summary>
    public event Action<StethoscopeInteractionTarget>? OnLetGoInHaste;

    protected override IEnumerator ActionRoutine
    {
        get
        {
            IsPerforming = true;
            Voice? beat = null;
            beats = 0;
            for (float time = 0; IsPerforming; time += Time.StepSeconds * beatsPerSecond)
            {
                group.LocalRotation = PouringWords.Rocking(time);
                if ((int)time > beats && CurrentPropInteractionTarget is { } target)
                {
                    beats = (int)time;
                    // Each beat begins anew: the sound would go on by itself.
                    beat?.Stop();
                    beat = Sounds.Play(target.AudioID);
                }
                yield return Wait.NextStep;
            }
            beat?.FadeOut(.2f);
            group.LocalRotation = Quaternion.Identity;
        }
    }

    protected override void Awake()
    {
        base.Awake();
        SetOriginPoint(originPoint);
        // Until somebody puts it around his neck the doctor seems to wear it.
        group.Active = false;
        OnAttached += HandleMoved;
        OnDetached += HandleMoved;
    }

    /// <summary>A tap on it is meant for whoever wears it.</summary>
    protected override void HandleTap()
    {
        if (AttachPoint == originPoint && originPoint.TryGetTarget<MabboTottle>(out var doctor))
            doctor.ForceTap();
    }

    /// <summary>Always from the side that it came from: straight before a chest its tubes would hide the face.</summary>
    protected override (Vector3 Position, Quaternion Rotation) FollowTarget(Vector3 dragPosition)
    {
        var chest = CurrentPropInteractionTarget!.Transform.Position;
        return base.FollowTarget(chest + above + (Transform.Position.X < chest.X ? -aside : aside));
    }

    protected override void HandleDragEnd(Finger finger)
    {
        if (IsPerforming && beats == 0 && CurrentPropInteractionTarget is { } target) OnLetGoInHaste?.Invoke(target);
        base.HandleDragEnd(finger);
    }

    // Around the neck it hangs, and is part of the doctor's look.
    private void HandleMoved(IAttachable item, AttachPoint point) => worn.Enabled = !(group.Active = AttachPoint != originPoint);
}

/// <summary>Something with a heart, or whatever else is heard in there.</summary>
public class StethoscopeInteractionTarget : PropInteractionTarget
{
    public string audioID = SFX.zuk_heartbeat_loop;

    /// <summary>The stethoscope hangs close beside it.</summary>
    public static void AddTo(Transform body, Vector3 at) =>
        body.Add("Chest", at).Add<StethoscopeInteractionTarget>(chest => (chest.targetOffset, chest.targetRange) = (1.1f, .09f));

    public string AudioID => audioID;
}
