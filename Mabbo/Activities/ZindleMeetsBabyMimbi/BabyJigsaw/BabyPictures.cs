namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's day in pictures, so near that a face is found again in a piece.</summary>
public static class BabyPictures
{
    public static readonly Snapshot
        Pram = Snapshot.Scene<EntertainBabySet>("ZindleMeetsBabyMimbi/pram", after: 3.4f,
            from: Seen(eye: new(-.44f, 5.2f, -14), lookAt: new(-.44f, 2.4f, 0), lens: 42)),
        Visit = Snapshot.Scene<EntertainBabySet>("ZindleMeetsBabyMimbi/visit", after: 3.2f,
            from: Seen(eye: new(-2.2f, 4.6f, -13), lookAt: new(-2.2f, 2.6f, 0), lens: 38)),
        // The hand that has shown how to play is just gone. The sisters fill the picture: no edge cuts off a face.
        Band = Snapshot.Scene<SillySoundsSet>("ZindleMeetsBabyMimbi/band", after: 2.8f,
            from: Seen(eye: new(-1.24f, 6.75f, -11), lookAt: new(-1.24f, 6.75f, 0), lens: 25.1f)),
        Nap = Snapshot.Scene<NapTimeSet>("ZindleMeetsBabyMimbi/nap", after: 4, from: Seen(eye: new(1.2f, 4.2f, -12), lookAt: new(1.2f, 2.6f, 0), lens: 42));

    /// <summary>In the order in which they are offered.</summary>
    public static readonly Snapshot[] Jigsaws = [Pram, Band, Nap, Visit];

    private static Viewpoint Seen(Vector3 eye, Vector3 lookAt, float lens) => new(eye, Motion.LookRotation(lookAt - eye), lens);
}
