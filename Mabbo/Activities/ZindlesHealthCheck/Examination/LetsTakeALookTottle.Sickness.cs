using Mabbo.Tottle.States.Builder;

namespace Mabbo.ZindlesHealthCheck;

// What lollipops and medicine do to it.
public partial class LetsTakeALookTottle
{
    private const int lollipopsUntilSick = 3;
    private const float harmlessDose = .25f;
    /// <summary>So long afterwards one still sees what it comes from.</summary>
    private const float takesEffectWithin = 5;

    public Colour sickColor = Colour.Hex(0xB4D86A);
    /// <summary>What takes on that colour.</summary>
    public VantroPlasticMaterial[] skinMaterials = [];

    private int sicknessCountdown = lollipopsUntilSick;

    protected override void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new LollipopFoodHolder());
        propHolderFactory.AddPropHolderComponent(new MedicineDrinkHolder());
    }

    /// <summary>The third one was too much.</summary>
    public void HandleLollipopEaten()
    {
        sicknessCountdown--;
        WhenIdle(() =>
        {
            if (sicknessCountdown <= 0) sicknessCountdown = FeelSick() ? lollipopsUntilSick : 0;
        });
    }

    /// <summary>True if it has an effect.</summary>
    public bool HandleMedicineTaken()
    {
        if (Dice.Value < harmlessDose) return false;
        StartRoutine(TurnAsideAndFeelSick());
        return true;
    }

    /// <summary>Whoever sits, or stands on something, cannot turn.</summary>
    private IEnumerator TurnAsideAndFeelSick()
    {
        float taken = Time.Now;
        if (!IsAttached)
        {
            // Behind somebody nobody would see it.
            yield return Wait.Until(() => IsIdle);
            yield return Get<TottleManners>()!.StepOutOfTheView();
            var aside = Scene.Create("look reference", Utils.ScreenLeftPosition(Camera.Main, Scene.Origin) - 5 * Vector3.UnitZ);
            yield return this.TurnToWithBuilder(aside).WhenIdle();
            aside.Destroy();
        }
        WhenIdle(() =>
        {
            if (Time.Now - taken < takesEffectWithin) FeelSick();
        });
    }

    private bool FeelSick() => TrySetState(new SickStateVantroPlastic(new IdleState(), sickColor, skinMaterials));

    /// <summary>Eaten up, a lollipop waits in the cupboard until somebody finds it again.</summary>
    private sealed class LollipopFoodHolder : DefaultFoodHolder
    {
        protected override void HandleFoodConsumed(Food eaten)
        {
            (tottle as LetsTakeALookTottle)?.HandleLollipopEaten();
            eaten.Transform.Active = false;
            eaten.Renew();
        }
    }

    /// <summary>The bottle is never empty.</summary>
    private sealed class MedicineDrinkHolder : DefaultDrinkHolder
    {
        protected override void HandleDrinkDrunk(Drink drunk)
        {
            if (tottle is LetsTakeALookTottle patient && patient.HandleMedicineTaken()) prop?.Release();
            drunk.NumDrinksTaken = -1;
            base.HandleDrinkDrunk(drunk);
        }
    }
}
