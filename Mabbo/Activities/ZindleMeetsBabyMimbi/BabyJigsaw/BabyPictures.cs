namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's day in pictures, so near that a face is found again in a piece.</summary>
public static class BabyPictures
{
    public static readonly Snapshot
        SoundBoard = Snapshot.Scene<SillySoundsSet>("ZindleMeetsBabyMimbi/sound-board", after: 1.8f, from: Seen(eye: new(-.6f, 6.2f, -11), lookAt: new(-.6f, 6.2f, 0), lens: 42)),
        Mirror = Snapshot.Scene<SillySoundsSet>("ZindleMeetsBabyMimbi/mirror", after: 3, from: Seen(eye: new(4, 5.5f, -9.5f), lookAt: new(4, 5.5f, 0), lens: 44)),
        Nap = Snapshot.Scene<NapTimeSet>("ZindleMeetsBabyMimbi/nap", after: 4, from: Seen(eye: new(0, 4.2f, -12), lookAt: new(0, 2.6f, 0), lens: 36)),
        Family = Snapshot.Scene<NapTimeSet>("ZindleMeetsBabyMimbi/family", after: 4, from: Seen(eye: new(-3, 4.2f, -12), lookAt: new(-3, 2.6f, 0), lens: 36));

    /// <summary>In the order in which they are offered.</summary>
    public static readonly Snapshot[] Jigsaws = [Family, SoundBoard, Nap, Mirror];

    private static Viewpoint Seen(Vector3 eye, Vector3 lookAt, float lens) => new(eye, Motion.LookRotation(lookAt - eye), lens);
}
