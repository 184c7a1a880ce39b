/*
 * Shows and hides running water by scaling its mesh and sliding its texture offset.
 * ToggleWaterStream is the way in: it drops repeated requests, starts the animation and switches
 * the looping sound.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Water that runs out of a tap. Its bright strands run along with it.</summary>
public class BathroomSinkWaterStream : Component
{
    private const string offset = "_MainTex_Offset";
    private const float seconds = .5f;
    private static readonly Vector2 begun = new(.25f, 0), flown = new(.5f, 0), gone = new(1, 0);

    public MeshRenderer waterMeshRenderer;

    private Vector2 originalMaterialOffset;
    private Tween? flow;
    private bool isTurnedOn;

    protected override void Awake()
    {
        // Read before any slide changes it, since the offset returns to this value once the water
        // is off.
        originalMaterialOffset = Offset;
        waterMeshRenderer.Transform.LocalScale = new(1, 0, 1);
    }

    private Vector2 Offset { get => waterMeshRenderer.GetVector(offset).AsVector2(); set => waterMeshRenderer.Set(offset, value); }

    public void ToggleWaterStream(bool turnedOn)
    {
        // Without this a repeated request would start the slide and the sound anew.
        if (turnedOn == isTurnedOn) return;
        AnimateWaterStream(turnedOn);
        if (turnedOn) Sounds.Play(SFX.rfd_bathroom_sink_tap_loop, Transform);
        else Sounds.Stop(SFX.rfd_bathroom_sink_tap_loop, Transform);
        isTurnedOn = turnedOn;
    }

    private void AnimateWaterStream(bool turnedOn)
    {
        // Two slides must not write the same offset.
        flow?.Kill();
        waterMeshRenderer.ScaleTo(new Vector3(turnedOn ? 1 : 0, 1, turnedOn ? 1 : 0), seconds);
        flow = Slide(turnedOn ? begun : gone).OnComplete(() =>
        {
            // Turned on, the offset first goes to .25, then repeats the way from there to .5
            // without end.
            if (turnedOn) flow = Slide(flown).Loops(-1);
            else Offset = originalMaterialOffset;
        });
    }

    private Tween Slide(Vector2 to) => Tweens.To(() => Offset, value => Offset = value, to, seconds, Ease.Linear, this);
}
