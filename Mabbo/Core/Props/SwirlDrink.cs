namespace Mabbo.Props;

/// <summary>A drink with a swirl of cream on top: it wobbles at a sip, and twists away when enough is drunk.</summary>
public class SwirlDrink : Drink
{
    public Transform swirl;
    /// <summary>The sip at which the swirl goes.</summary>
    public int numDrinksRequiredToShrinkSwirl = 1;
    public float shrinkDuration = 1.5f;
    public Ease shrinkEase = Ease.Linear;
    public float growDuration = 1;
    public Ease growEase = Ease.Linear;

    public override void Sip()
    {
        base.Sip();
        swirl.Active = true;
        Tween.KillAll(swirl);
        var angles = swirl.LocalEulerAngles;
        if (NumDrinksTaken + 1 < numDrinksRequiredToShrinkSwirl)
        {
            swirl.PunchScale(new(-.25f), shrinkDuration, vibrato: 1, elasticity: .15f);
            swirl.PunchRotation(angles.Add(y: 33), shrinkDuration, vibrato: 2, elasticity: .15f);
            return;
        }
        swirl.ScaleTo(0, shrinkDuration, shrinkEase);
        swirl.LocalRotateTo(angles.Add(y: 180), shrinkDuration);
    }

    public void SwirlAppear()
    {
        swirl.Active = true;
        Tween.KillAll(swirl);
        swirl.LocalScale = new(.2f);
        swirl.ScaleTo(1, growDuration, growEase);
        swirl.LocalRotateTo(swirl.LocalEulerAngles.Add(y: 270), growDuration + .5f);
    }

    public void SwirlHide()
    {
        Tween.KillAll(swirl);
        swirl.Active = false;
    }
}
