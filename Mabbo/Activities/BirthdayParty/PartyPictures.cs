namespace Mabbo.BirthdayParty;

/// <summary>The party in pictures, so near that a face is found again in a piece.</summary>
public static class PartyPictures
{
    public static readonly Snapshot
        // From behind the invitation, which hangs before everybody.
        Presents = Snapshot.Scene<WelcomePartySet>("BirthdayParty/presents", after: 8, from: Seen(eye: new(1, 4.2f, -9), lookAt: new(1.2f, 2.6f, 0), lens: 57)),
        Parcel = Snapshot.Scene<PassTheParcelSet>("BirthdayParty/parcel", after: 14,
            from: Seen(eye: new(-7.3f, 4.8f, -13.4f), lookAt: new(1.1f, 2.45f, -.6f), lens: 34)),
        Cake = Snapshot.Scene<CakeTimeSet>("BirthdayParty/cake", after: 4, from: Seen(eye: new(5, 4.8f, -11), lookAt: new(.6f, 3.4f, 1), lens: 33)),
        Friends = Snapshot.Scene<CakeTimeSet>("BirthdayParty/friends", after: 10,
            from: Seen(eye: new(-2.8f, 4.6f, -12), lookAt: new(-5.3f, 2.2f, 0), lens: 32));

    /// <summary>In the order in which they are offered.</summary>
    public static readonly Snapshot[] Jigsaws = [Parcel, Cake, Presents, Friends];

    private static Viewpoint Seen(Vector3 eye, Vector3 lookAt, float lens) => new(eye, Motion.LookRotation(lookAt - eye), lens);
}
