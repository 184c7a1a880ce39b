namespace Mabbo.Cooking;

/// <summary>The bowl or cup: it wobbles while something goes in. A tap calls the next ingredient.</summary>
public class MixingDish : AbstractTappable
{
    private const int mostTilt = 8, vibrato = 5;
    private const float elasticity = .33f;

    /// <summary>For the spoon, as a part of what the bowl has.</summary>
    public float room = 1;

    private bool isShaking;

    protected override void HandleTap() { }

    public void Shake(float duration)
    {
        if (isShaking) return;
        isShaking = true;
        this.PunchRotation(new(0, 0, Dice.Range(-mostTilt, mostTilt)), duration, vibrato, elasticity).With(Ease.InOutCubic).OnComplete(() => isShaking = false);
    }

    public void CancelShake() => Tween.CompleteAll(this);
}
