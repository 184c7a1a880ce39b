namespace Mabbo.DayAtTheFair;

/// <summary>A chair of the wheel, and where one sits on it.</summary>
public sealed record FerrisWheelSeat(AttachPoint AttachPoint, Transform ChairTransfrom);

/// <summary>Lets a free chair swing: who wants a ride?</summary>
public class FerrisWheelSeatPrompter : Component
{
    private const float swing = 25, swingTime = 1.5f;

    public List<FerrisWheelSeat> seats = [];

    /// <summary>False if all are taken.</summary>
    public bool TryPrompt()
    {
        var free = seats.OrderBy(_ => Dice.Value).FirstOrDefault(seat => seat.AttachPoint.IsAvailable);
        if (free == null) return false;
        free.ChairTransfrom.PunchRotation(free.ChairTransfrom.LocalEulerAngles.Add(z: swing), swingTime, vibrato: 4, elasticity: .5f);
        this.PlayFlat(SFX.emb_prompt);
        return true;
    }
}

/// <summary>A chair that can be touched. What happens then is the wheel's business.</summary>
public class FerrisWheelSeatTouchable : AbstractTouchable;
