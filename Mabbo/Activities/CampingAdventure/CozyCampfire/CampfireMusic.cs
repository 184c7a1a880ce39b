namespace Mabbo.CampingAdventure;

/// <summary>Each stick in the fire makes the music fuller, and it steps back for whoever plays the guitar.</summary>
public sealed class CampfireMusic : SoundBank
{
    private const string level = "campfire_flame_level_0";
    private const float change = 1.2f, behindGuitar = .12f;

    private static float fullness = 1;

    protected override SoundGroup? Find(string id) => null;

    protected override void HandleEvent(string name, Transform? from)
    {
        if (name.StartsWith(level)) FadeTo(fullness = .9f + .1f * (name[^1] - '0'));
        else if (name == "campfire_song_begins") FadeTo(behindGuitar);
        else if (name == "campfire_song_ends") FadeTo(fullness);
    }

    private static void FadeTo(float volume) => Sounds.FadeTo(Music.cmp_cozycampfire_loop, volume, change);
}
