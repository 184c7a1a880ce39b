namespace Mabbo.BoatTrip;

// Sunscreen on the fur: it comes, is seen for a moment and is gone.
public partial class SunnyIslandTottle
{
    private const string TexId = "_SecondaryTex", TexColorId = "_SecondaryTexColor";
    private static readonly Colour LotionColor = Colour.White;
    private static readonly Model dab = new("Dab of sunscreen", kit => kit.Paint(0xFCFCFA, .7f).At(0, 0, 0).Ball(.125f, .095f, .075f, 4).At(.015f, .085f, .02f, roll: -20).Ball(.04f, .05f, .04f, 3));

    /// <summary>What one level looks like, a picture for each part of the body.</summary>
    public sealed record LotionTextures(Picture Arms, Picture Chest, Picture FaceEyesOpen, Picture FaceEyesClosed, Picture Hands, Picture Head, Picture Hips,
        Picture Legs);

    /// <summary>From 0 on: the level that shows whatever was painted.</summary>
    public int DEBUG_lotionLevel = -1;
    /// <summary>From none to all over.</summary>
    public List<LotionTextures> lotionLevels = LotionPrints.Levels;
    public List<Renderer> lotionHead = [], lotionArms = [], lotionLegs = [], lotionChest = [], lotionHips = [], lotionHands = [];
    /// <summary>Sits on the nose of whoever has it almost all over the face.</summary>
    public Transform lotionNose;
    public float lotionOpacity = .8f;
    public float lotionFadeUp = .4f, lotionDuration = .1f, lotionFadeDown = .8f;

    private readonly Picture lotionOnFace = LotionPrints.EmptyFace;
    private int headLevel;
    private float lotionAbsorbDuration;
    private Routine? lotionRoutine;

    /// <summary>Nothing of it is left to be seen.</summary>
    public event Action<SunnyIslandTottle>? OnLotionAbsorbed;

    private IEnumerable<Renderer> LotionParts => [.. lotionHead, .. lotionArms, .. lotionLegs, .. lotionChest, .. lotionHips, .. lotionHands];

    private void TakeLotion(FigureBody body)
    {
        List<Renderer> Look(params BodyPart[] parts) => [.. parts.Select(body.Look)];
        lotionHead = Look(BodyPart.Head);
        lotionArms = Look(BodyPart.ArmLeft, BodyPart.ArmRight);
        lotionLegs = Look(BodyPart.LegLeft, BodyPart.LegRight, BodyPart.FootLeft, BodyPart.FootRight);
        lotionHands = Look(BodyPart.HandLeft, BodyPart.HandRight);
        // Nobody puts sunscreen on a swimsuit.
        if (body.Figure.Top == body.Figure.Fur) lotionChest = Look(BodyPart.Torso);
        foreach (var part in LotionParts)
        {
            bool isFace = lotionHead.Contains(part);
            part.Set("_SecondaryTex_Scale", isFace ? LotionPrints.FaceSize : LotionPrints.BodySize);
            if (!isFace) part.Set("_SecondaryTex_Offset", LotionPrints.OnBody);
        }
        lotionNose = body.Head.Add("Nose", new(0, .51f, .80f));
        lotionNose.Add<MeshRenderer>().Mesh = dab.Mesh;
    }

    /// <param name="lotionPercentage">How much of its picture is painted: from 0 to 1.</param>
    public void SetLotionLevel(float lotionPercentage, bool isHead, bool isTorso)
    {
        int index = FindLotionLevel(lotionPercentage);
        var level = lotionLevels[index];
        if (isHead)
        {
            headLevel = index;
            Show(lotionHead, level.Head);
            (face as SunnyIslandTottleFace)?.SetLotionFaceTextures(level.FaceEyesOpen, level.FaceEyesClosed);
        }
        if (isTorso)
        {
            Show(lotionArms, level.Arms);
            Show(lotionLegs, level.Legs);
            Show(lotionChest, level.Chest);
            Show(lotionHips, level.Hips);
            Show(lotionHands, level.Hands);
        }
        lotionAbsorbDuration = lotionDuration;
    }

    /// <summary>Whoever has rubbed only his belly has brown feet.</summary>
    public void SetLotionOnLegs(float lotionPercentage) => Show(lotionLegs, lotionLevels[FindLotionLevel(lotionPercentage)].Legs);

    private int FindLotionLevel(float lotionPercentage) =>
        Math.Clamp(DEBUG_lotionLevel >= 0 ? DEBUG_lotionLevel : (int)MathF.Ceiling(lotionLevels.Count * lotionPercentage), 0, lotionLevels.Count - 1);

    private static void Show(List<Renderer> parts, Picture picture)
    {
        foreach (var part in parts) part.Set(TexId, picture);
    }

    /// <summary>On the face it is where the child has rubbed it on.</summary>
    public void TakeLotionFrom(Picture portrait)
    {
        LotionPrints.CopyOntoFace(portrait, lotionOnFace);
        (face as SunnyIslandTottleFace)?.SetLotionFaceTextures(lotionOnFace, lotionOnFace);
    }

    public void SetLotionOpacity(float value)
    {
        foreach (var part in LotionParts) part.Set(TexColorId, LotionColor.Fade(value));
        lotionNose.LocalScale = new(headLevel == lotionLevels.Count - 1 ? MathF.Sqrt(value / lotionOpacity) : 0);
    }

    /// <summary>Shows it from the beginning, and lets it go.</summary>
    public void ResetLotionAbsorbing() => StartRoutine(ref lotionRoutine, GetLotionRoutine());

    /// <summary>Wipes it off. Whatever else the figure is doing goes on.</summary>
    public void CancelLotionAbsorbing()
    {
        StopRoutine(ref lotionRoutine);
        SetLotionOpacity(0);
    }

    private IEnumerator GetLotionRoutine()
    {
        yield return Utils.DoActionForDuration(lotionFadeUp, t => SetLotionOpacity(lotionOpacity * t * t));
        yield return Wait.Seconds(lotionAbsorbDuration);
        yield return Utils.DoActionForDuration(lotionFadeDown, t => SetLotionOpacity(lotionOpacity * (1 - Easing.Quadratic.Out(t))));
        SetLotionOpacity(0);
        OnLotionAbsorbed?.Invoke(this);
    }
}
