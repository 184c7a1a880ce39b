using Mabbo.Audio;
using Mabbo.Audio.Recipes;

namespace Mabbo.Tottle;

/// <summary>
/// The living body of a toy figure: a thing for every joint, all drawn as one. Each part can have a colour and prints of its own
/// (mud on one boot), and things can be hung on any of them.
/// </summary>
public sealed partial class FigureBody
{
    internal FigureBody(Figure figure, Parts parts)
    {
        Figure = figure;
        var size = figure.Size;
        Whole = parts.Spot("Body");
        Hips = parts.Spot("Hips", new(0, size.Leg, 0), under: Whole);
        Torso = parts.Spot("Torso", new(0, Measures.HipHeight, 0), under: Hips);
        Neck = parts.Spot("Neck", new(0, size.Torso, 0), under: Torso);
        Head = parts.Spot("Head", under: Neck);
        Head.LocalScale = new(size.Head);
        FaceTracker = parts.Spot("Face", HumanExpression.Smiling, under: Head);
        Mouth = parts.Spot("Mouth", new(0, .36f, figure.MouthDepth), under: Head);
        Crown = parts.Spot("Crown", new(0, 1.28f, 0), under: Head);
        Hair = parts.Spot("Hair", FigureModel.HairRoot, under: Head);
        (Trim, Skirt) = (parts.Spot("Trim", under: Torso), parts.Spot("Skirt", under: Hips));
        Tail = parts.Spot("Tail", new(0, 0, -.36f * size.Girth), under: Hips);
        (EarRight, EarLeft) = (Pair("Ear", figure.EarRoot, Head, 1), Pair("Ear", figure.EarRoot, Head, -1));
        (ArmRight, ArmLeft) = (Pair("Shoulder", size.Shoulder, Torso, 1), Pair("Shoulder", size.Shoulder, Torso, -1));
        // Arms a little away from the body while its shade is worked out.
        (ArmRight.LocalRotation, ArmLeft.LocalRotation) = (new Limb(0, 26).Rotation(1), new Limb(0, 26).Rotation(-1));
        (HandRight, HandLeft) = (Pair("Hand", size.Wrist, ArmRight, 1), Pair("Hand", size.Wrist, ArmLeft, -1));
        (SleeveRight, SleeveLeft) = (parts.Spot("ArmRight", under: ArmRight), parts.Spot("ArmLeft", under: ArmLeft));
        (LegRight, LegLeft) = (Pair("Leg", new(size.LegGap, 0, 0), Hips, 1), Pair("Leg", new(size.LegGap, 0, 0), Hips, -1));
        Vector3 ankle = new(0, size.Ankle - size.Leg, 0);
        (FootRight, FootLeft) = (Pair("Foot", ankle, LegRight, 1), Pair("Foot", ankle, LegLeft, -1));
        RightHand = parts.Spot("Right hand holds", Grip, under: HandRight);
        LeftHand = parts.Spot("Left hand holds", Grip, under: HandLeft);
        BothHands = parts.Spot("Both hands hold", under: Torso);
        Handlebar = parts.Spot("Handlebar", new(0, size.BarHeight, .42f + .45f * size.Girth), under: Whole);

        Renderer = parts.With<MeshRenderer>();
        Renderer.Mesh = figure.Mesh;
        Renderer.ContactShade = 1.05f * size.Girth;
        var extents = Extents(figure.Mesh);
        Renderer.Parts = [.. extents.Select((extent, part) => Paint((BodyPart)part, extent))];
        Puppet = parts.With<FigureAnimator>(puppet =>
        {
            (puppet.Body, puppet.Repertoire) = (this, FigureClips.All);
            puppet.Set("OwnTime", (byte)Diorama.Animator.Id(figure.Name) / 256f);
            puppet.Set("HasRoundEyes", figure.HasRoundEyes);
        });
        Animator = parts.With<BaseTottleAnimator>(animator => animator.animator = Puppet);
        Face = parts.With<MessyMouthFace>(face =>
        {
            (face.faceRenderer, face.faceExpressionTracker, face.headRenderer) = (Look(BodyPart.Head), FaceTracker, Look(BodyPart.Torso));
            if (figure.HasRoundEyes) face.eyesOpenTexture = face.eyesClosedTexture = FaceAtlas.WithoutEyes;
            face.faceRenderer.OtherPictures = [face.eyesOpenTexture, face.eyesClosedTexture];
        });
        parts.With<FigureSounds>(sounds => sounds.speaker = VoiceSounds.SpeakerOf(figure));
        if (figure.HasRoundEyes) parts.With<TottleAnimalFace>(face => face.animator = Puppet);
        else if (figure.Ear != null) parts.With<TottleAnimalEars>();
        if (figure.Tail != null) parts.With<TottleAnimalTail>();

        PartRenderer Paint(BodyPart part, Bounds extent)
        {
            if (FigureModel.ColourOf(figure, part) is { } colour)
                Of(part).Add<VantroPlasticMaterial>(look =>
                    (look.color, look.preset) = (colour, part == BodyPart.Head ? MaterialPreset.TottleFace : MaterialPreset.ShinyPlasticRound));
            return Of(part).Add<PartRenderer>(look => look.Extent = extent);
        }

        Transform Pair(string name, Vector3 at, Transform under, int side) =>
            parts.Spot(name + (side > 0 ? "Right" : "Left"), at * new Vector3(side, 1, 1), under: under);
    }

    /// <summary>The middle of the ring that a hand makes, below the wrist.</summary>
    internal static readonly Vector3 Grip = new(0, -.13f, .03f);

    public Figure Figure { get; }
    public MeshRenderer Renderer { get; }
    /// <summary>What moves the joints.</summary>
    public FigureAnimator Puppet { get; }
    /// <summary>Through this a character tells its body what to do.</summary>
    public BaseTottleAnimator Animator { get; }
    public TottleHumanFace? Face { get; private set; }
    /// <summary>From the ground to the top of the head, in studs.</summary>
    public float Height => Figure.Size.Height;

    public Transform Whole { get; }
    public Transform Hips { get; }
    public Transform Torso { get; }
    /// <summary>Turns to look at things; the head nods and tilts on it.</summary>
    public Transform Neck { get; }
    public Transform Head { get; }
    public Transform ArmRight { get; }
    public Transform ArmLeft { get; }
    /// <summary>What is seen of the arms; they can stretch.</summary>
    public Transform SleeveRight { get; }
    public Transform SleeveLeft { get; }
    public Transform HandRight { get; }
    public Transform HandLeft { get; }
    public Transform LegRight { get; }
    public Transform LegLeft { get; }
    public Transform FootRight { get; }
    public Transform FootLeft { get; }
    public Transform EarRight { get; }
    public Transform EarLeft { get; }
    public Transform Tail { get; }
    /// <summary>Bib, straps and buttons.</summary>
    public Transform Trim { get; }
    public Transform Skirt { get; }

    /// <summary>Where hands hold things: what hangs there stays upright while the arm moves, and only the wrist tips it.</summary>
    public Transform RightHand { get; }
    public Transform LeftHand { get; }
    public Transform BothHands { get; }
    /// <summary>
    /// Where barrows, trolleys and prams hang while they are pushed: steady on the ground, whatever the hands do. It is equally high for all
    /// grown-ups, and for all children.
    /// </summary>
    public Transform Handlebar { get; }

    /// <summary>Its local place is the expression on the face; see <see cref="HumanExpression"/>.</summary>
    public Transform FaceTracker { get; }
    public Transform Mouth { get; }
    /// <summary>On top of the head, for hats.</summary>
    public Transform Crown { get; }
    public Transform Hair { get; }

    /// <summary>The thing that carries a part of the mesh.</summary>
    public Transform Of(BodyPart part) => part switch
    {
        BodyPart.Hips => Hips,
        BodyPart.Torso => Torso,
        BodyPart.Trim => Trim,
        BodyPart.Skirt => Skirt,
        BodyPart.Hair => Hair,
        BodyPart.Head => Head,
        BodyPart.ArmLeft => SleeveLeft,
        BodyPart.ArmRight => SleeveRight,
        BodyPart.HandLeft => HandLeft,
        BodyPart.HandRight => HandRight,
        BodyPart.LegLeft => LegLeft,
        BodyPart.LegRight => LegRight,
        BodyPart.FootLeft => FootLeft,
        BodyPart.FootRight => FootRight,
        BodyPart.EarLeft => EarLeft,
        BodyPart.EarRight => EarRight,
        _ => Tail,
    };

    /// <summary>The look of one part: its colour and prints.</summary>
    public PartRenderer Look(BodyPart part) => Renderer.Parts[(int)part];

    /// <summary>Colour and decal of a part, as outfits, paint and mud change them.</summary>
    public VantroPlasticMaterial? Plastic(BodyPart part) => Of(part).Get<VantroPlasticMaterial>();

    /// <summary>A face of another kind in place of the usual one, for whoever takes this body.</summary>
    public T TakeFace<T>() where T : TottleHumanFace, new()
    {
        var usual = Face!;
        var face = usual.Transform.Add<T>(face => (face.faceRenderer, face.faceExpressionTracker) = (usual.faceRenderer, usual.faceExpressionTracker));
        usual.Destroy();
        Face = face;
        return face;
    }

    /// <summary>Where a line meets the face, as a point of what is printed on it: from 0 to 1 to the right and upwards. Beside the head it goes on.</summary>
    public Vector2 FacePrintAt(Ray ray)
    {
        Vector3 from = (Head.ToLocal(ray.Origin) - FigureModel.HeadMiddle) / FigureModel.HeadRadii,
            way = Head.ToLocal(ray.Origin + ray.Direction) - Head.ToLocal(ray.Origin);
        way /= FigureModel.HeadRadii;
        // The nearest point of the line is on the head, or beside it.
        float along = -Vector3.Dot(from, way) / way.LengthSquared(), inside = 1 - (from + way * along).LengthSquared();
        if (inside > 0) along -= MathF.Sqrt(inside / way.LengthSquared());
        return FigureModel.FacePrint((from + way * along) * FigureModel.HeadRadii + FigureModel.HeadMiddle, default);
    }

    /// <summary>Puts something on one part, over all other prints: mud on a boot, cake on a sleeve. Amount 0 wipes it off.</summary>
    public void Stain(BodyPart part, Picture print, Colour colour, float amount = 1)
    {
        var look = Look(part);
        look.Set("_SecondaryTex", print);
        look.Set("_SecondaryTex_Scale", Vector2.One);
        look.Set("_SecondaryTexColor", colour.Fade(amount));
    }

    private static Bounds[] Extents(Mesh mesh)
    {
        var extents = Enumerable.Repeat(Bounds.None, mesh.PartCount).ToArray();
        foreach (ref readonly var vertex in mesh.Vertices.AsSpan()) extents[vertex.Part] = extents[vertex.Part].With(vertex.Position);
        return extents;
    }
}

/// <summary>Whoever plays a part gets a body: called while the character is put together.</summary>
public interface IFigureRole
{
    void TakeBody(FigureBody body);
}
