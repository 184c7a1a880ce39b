namespace Mabbo.Cooking;

/// <summary>The bowl or cup: it wobbles while something goes in. A tap calls the next ingredient.</summary>
public class MixingDish : AbstractTappable
{
    private const int mostTilt = 8, vibrato = 5;
    private const float elasticity = .33f;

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
