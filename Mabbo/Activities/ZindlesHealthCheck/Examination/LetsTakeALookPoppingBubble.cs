/*
 * Adds sounds to the popping bubble, one for a tap and another for vanishing by itself. HandleTap
 * sets a flag, Pop chooses the sound by it, and Spawn clears it, or a tapped bubble would sound
 * tapped in its next life too.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A bubble from the medicine cupboard: one hears whether a finger has popped it.</summary>
public class LetsTakeALookPoppingBubble : PoppingBubble
{
    public static new readonly Template<LetsTakeALookPoppingBubble> Template = new("Bubble", (bubble, parts) => PoppingBubble.Template.Begin(bubble, parts));

    private Transform audioParent = null!;
    private bool isManualPop;

    public override void Initialize(PoppingBubbleController controller)
    {
        audioParent = controller;
        base.Initialize(controller);
    }

    public override void Spawn(Vector3 position)
    {
        isManualPop = false;
        base.Spawn(position);
    }

    protected override void HandleTap()
    {
        isManualPop = true;
        base.HandleTap();
    }

    public override void Pop()
    {
        // Asked before the base call, which may change it; an inactive bubble makes no sound.
        if (Transform.Active) Audio_ZindlesHealthCheck.PlaySoundOnTransform(isManualPop ? SFX.zuk_fb_bubble_pops_ontap
            : SFX.zuk_fb_bubble_disappear, audioParent);
        base.Pop();
    }
}
