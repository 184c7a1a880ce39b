using System.Diagnostics.CodeAnalysis;

namespace Diorama;

/// <summary>What it takes to draw a scene from one place: the eye, the light, what lies in the middle.</summary>
internal sealed class View
{
    public View(Scene scene, Viewpoint eye, float near, float far, float aspect, int mask, float slide = 0, Mood? mood = null) =>
        Turn(scene, eye, near, far, aspect, mask, slide, mood);

    [MemberNotNull(nameof(Scene), nameof(Mood))]
    private void Turn(Scene scene, Viewpoint eye, float near, float far, float aspect, int mask, float slide, Mood? mood)
    {
        Mood = mood ?? scene.Mood;
        Scene = scene;
        Eye = eye;
        Mask = mask;
        Slide = slide;
        Aspect = aspect;
        Ahead = Vector3.Transform(Vector3.UnitZ, eye.Rotation);
        Focus = eye.FocusNear(scene.Origin);
        (Near, Far) = (near, far);
        ToPicture = PictureFrom(eye, near, far, aspect) * Matrix4x4.CreateTranslation(slide, 0, 0);
        Sun = Vector3.Normalize(Mood.Sun);
    }

    /// <summary>From the world to a picture that is taken there.</summary>
    public static Matrix4x4 PictureFrom(Viewpoint eye, float near, float far, float aspect) =>
        Matrix4x4.CreateTranslation(-eye.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(eye.Rotation))
        * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(eye.FieldOfView * Motion.DegreesToRadians, aspect, near, far);

    /// <summary>The views of the running pictures, made once and turned for each of them.</summary>
    public sealed class Store
    {
        private readonly List<View> views = [];
        private int lent;

        /// <summary>All that were lent are free again.</summary>
        public void Clear() => lent = 0;

        public View Lend(Scene scene, Viewpoint eye, float near, float far, float aspect, int mask, float slide, Mood? mood)
        {
            if (lent == views.Count) views.Add(new(scene, eye, near, far, aspect, mask, slide, mood));
            else views[lent].Turn(scene, eye, near, far, aspect, mask, slide, mood);
            return views[lent++];
        }
    }

    /// <summary>For whoever needs it longer than one picture.</summary>
    public View Copy() => (View)MemberwiseClone();

    /// <summary>The same in another light.</summary>
    public View In(Mood light)
    {
        var view = Copy();
        (view.Mood, view.Sun) = (light, Vector3.Normalize(light.Sun));
        return view;
    }

    public Scene Scene { get; private set; }
    public Mood Mood { get; private set; }
    public Viewpoint Eye { get; private set; }
    public int Mask { get; private set; }
    public float Aspect { get; private set; }
    public float Near { get; private set; }
    public float Far { get; private set; }

    /// <summary>How much of the plate's width and height the picture proper takes: a kept one has a little more around it.</summary>
    public Vector2 Share
    {
        get;
        init
        {
            field = value;
            ToPicture *= Matrix4x4.CreateScale(value.X, value.Y, 1);
        }
    } = Vector2.One;

    /// <summary>The first row of a picture for other things to show is on top, but the card begins below.</summary>
    public bool IsUpsideDown
    {
        get;
        init
        {
            field = value;
            if (value) ToPicture *= Matrix4x4.CreateScale(1, -1, 1);
        }
    }

    /// <summary>Shows the things of its scene, and those that belong to no scene in particular.</summary>
    public bool HasOwn { get; set; } = true;
    public bool HasShared { get; set; } = true;

    /// <summary>By how much the whole picture is shifted, 2 for its full width.</summary>
    public float Slide { get; private set; }

    public Vector3 Ahead { get; private set; }
    public Vector3 Focus { get; private set; }
    public Vector3 Sun { get; private set; }
    public Matrix4x4 ToPicture { get; set; }

    /// <summary>The same for what is seen elsewhere on its way from the eye: only its depth is another.</summary>
    public Matrix4x4 ToPictureAt(float part) => part == 1 ? ToPicture
        : ToPicture with { M43 = ToPicture.M43 + (1 / part - 1) * Vector4.Transform(Eye.Position, ToPicture).Z };

    public KeyLight KeyLight => new(Sun, Focus, Mood.Reach);

    /// <summary>Between these depths the picture grows soft.</summary>
    public Vector2 SoftDepths => new(DepthAt(1.35f), DepthAt(1.75f));

    private float DepthAt(float times)
    {
        float distance = Vector3.Distance(Eye.Position, Focus) * times;
        return .5f + .5f * Far * (distance - Near) / (distance * (Far - Near));
    }

    /// <summary>
    /// Counts depth as a picture does that was taken from another place, nearer or farther away: exactly a little before the middle of the scene
    /// and a little behind it, and nearly so all around.
    /// </summary>
    public void MeasureFrom(Viewpoint eye)
    {
        float away = Vector3.Dot(eye.Position - Eye.Position, Ahead), middle = Vector3.Distance(Eye.Position, Focus), near = middle * .78f,
            far = middle * 1.2f;
        if (near - away < Near) return;
        float scale = (1 / (near - away) - 1 / (far - away)) / (1 / near - 1 / far), reach = Far / (Far - Near);
        ToPicture *= Matrix4x4.Identity with { M33 = scale, M43 = reach * (1 - Near / (near - away) - scale * (1 - Near / near)) };
    }

    /// <summary>The ground's height below a place.</summary>
    public float GroundAt(Vector3 place) => Scene.Origin.Y + Vector2.Dot(Mood.Slope, (place - Scene.Origin).XZ());

    /// <summary>
    /// On its way to the ground a shadow may meet a wall. Some boxes along that way hold less than one around all of it; these are for something
    /// in such bounds.
    /// </summary>
    public Bounds ShadowOf(Bounds bounds, int box)
    {
        const float trench = 1;
        float ground = GroundAt(bounds.Middle);
        var way = Sun / MathF.Max(Sun.Y, .2f) * MathF.Max(0, bounds.Most.Y - ground);
        var lowest = new Vector3(float.NegativeInfinity, MathF.Min(ground, GroundAt(bounds.Middle - way)) - trench, float.NegativeInfinity);
        return After(box / (float)SHADOWS).With(After((box + 1) / (float)SHADOWS));

        Bounds After(float part) => new(Vector3.Max(lowest, bounds.Least - way * part), Vector3.Max(lowest, bounds.Most - way * part));
    }

    public const int SHADOWS = 4;

    /// <summary>The part of the picture that holds these bounds, from 0 to 1.</summary>
    public Frame PlaceOf(Bounds bounds) => Frame.Of(bounds, ToPicture, Near);

    /// <summary>Something in such bounds is in the picture itself, not only near enough to throw a shadow into it.</summary>
    public bool Holds(Bounds bounds)
    {
        // What waves or stretches may reach a little beyond them.
        const float around = .06f;
        return PlaceOf(bounds).Meets(new(new(-around), new(1 + around)));
    }

    /// <summary>The part of a plate that shows this scene while two of them slide past each other.</summary>
    public PixelArea PartOf(PixelArea whole) => whole.Under(Slide / 2);

    public bool Sees(Bounds bounds, float around)
    {
        if (bounds.IsEmpty) return false;
        Vector3 middle = bounds.Middle;
        float radius = bounds.Size.Length() / 2 + around;
        var p = Vector4.Transform(middle, ToPicture);
        // The sides of the picture lean outwards: a little more than the radius is enough.
        float tall = MathF.Tan(Eye.FieldOfView * Motion.DegreesToRadians / 2), high = radius * MathF.Sqrt(1 + tall * tall) / tall;
        float wide = tall * Aspect, broad = radius * MathF.Sqrt(1 + wide * wide) / wide;
        return p.W > -radius && MathF.Abs(p.X - Slide * p.W) < p.W + broad && MathF.Abs(p.Y) < p.W + high && p.W < Far + radius;
    }
}
