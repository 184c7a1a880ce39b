namespace Mabbo.BirthdayParty;

/// <summary>A paper cone with a bobble, worn beside the tuft or between the ears. Every guest has his own and keeps it through the whole party.</summary>
public static class PartyHat
{
    private sealed record Fit(uint Paper, uint Bobble, Vector3 At, float Lean, float Size = 1);

    private static Fit Of(Figure guest) =>
        guest == Hobbins.Zindle ? new(Palette.Teal, Palette.Sunflower, new(.36f, 1.08f, .1f), -22)
        : guest == Hobbins.Tobble ? new(Palette.Berry, Palette.Sky, new(.36f, 1.08f, .1f), -22)
        : guest == Friends.Harlo ? new(Palette.Sunflower, Palette.Coral, new(.02f, 1.44f, -.04f), -5, Size: .85f)
        : guest == Friends.Lomira ? new(Palette.Coral, Palette.Butter, new(.3f, 1.42f, .1f), -16)
        : guest == Friends.Fennick ? new(Palette.Coral, Palette.Butter, new(.36f, 1.08f, .1f), -22)
        // Between pointed ears, behind the tuft.
        : new(Palette.Coral, Palette.Butter, new(.02f, 1.11f, -.12f), -8);

    public static void PutOn(Component guest, Figure figure)
    {
        var fit = Of(figure);
        var hat = guest.Transform.Find("Head")!.Add("Party hat", fit.At);
        (hat.LocalEulerAngles, hat.LocalScale) = (new(0, 0, fit.Lean), new(fit.Size));
        Model.Shared("Party hat", (fit.Paper, fit.Bobble), kit => kit
            .Paint(fit.Paper, .6f).At(0, 0, 0).Lathe(24, new(.34f, -.04f), new(.35f, 0), new(.02f, .72f), new(0, .74f))
            .Paint(fit.Bobble, .5f).At(0, .75f, 0).Ball(.14f, 4)).Furnish(hat);
    }
}
