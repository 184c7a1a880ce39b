/*
 * Links a scene to a piece of text that turns up in the notes of a visit at its great moment.
 * GoesOnPlaying asks SignOf after its wild play: with a sign it plays on until a new sound or
 * state note contains it, and then waits for it a second time; with null it checks for silent
 * things instead. An entry here therefore also decides which of the two checks a scene gets.
 */
namespace Mabbo.Bench;

/// <summary>By what one hears or sees that a scene has come to its great moment. A scene that is not here has none, or only once: there one builds, paints, or simply lives.</summary>
internal static class GreatMoments
{
    /// <summary>
    /// Keys are playset and scene with a slash between, and case matters in keys and signs. A sign
    /// may be just part of a note, so it must not fit notes of lesser events in its scene. Several
    /// scenes may share one, as three do with "jigsaw_celebration_star". A key written twice raises
    /// no error: the later line wins.
    /// </summary>
    private static readonly Dictionary<string, string> signs = new()
    {
        ["BirthdayParty/CakeTime"] = "birthdaysong_full",
        ["BirthdayParty/PartyJigsaw"] = "jigsaw_celebration_star",
        ["BirthdayParty/PassTheParcel"] = "emb_fireworks_mixed",
        ["BoatTrip/SeashellIsland"] = "emb_fireworks_mixed",
        ["BoatTrip/SetSail"] = "boat_engine_start",
        ["BoatTrip/StarryIsland"] = "brick_starlight",
        ["BoatTrip/SunnyIsland"] = "water_splash_screen",
        ["CampingAdventure/CozyCampfire"] = "campfire_song_begins",
        ["CampingAdventure/ShadowPuppets"] = "shadowpuppets_correct",
        ["DayAtTheFair/FacePainting"] = "facepainting_done",
        ["DayAtTheFair/HookAFlower"] = "celebration_puff",
        ["DayAtTheFair/RoundWeGo"] = "ferriswheel_start",
        ["DayAtTheFair/SuperSlide"] = "helterskelter_slide",
        ["GardenTreehouse/GrowingSunflowers"] = "CelebratingState",
        ["GardenTreehouse/MuddyPuddles"] = "screensplash",
        ["GetReadyForTheDay/BreakfastTime"] = "pancake_platelanding",
        ["GetReadyForTheDay/BusyBathroom"] = "jigsaw_celebration_star",
        ["GetReadyForTheDay/TimeToGo"] = "car_drive_away",
        ["GetReadyForTheDay/WakeUp"] = "boombox_loop",
        ["GrandpaHobbinsGarden/GrowOff"] = "pumpkin_lands_in_wheelbarrow",
        ["GrandpaHobbinsGarden/MarketStall"] = "emb_kids_cheer",
        ["KitchenFun/GrowYourOwn"] = "seed_grow_03",
        ["KitchenFun/KitchenCleanup"] = "emb_kids_cheer",
        ["KitchenFun/MakeAndBake"] = "welldone",
        ["KitchenFun/PlayWithFood"] = "hoover_eating",
        ["ShoppingTrip/AisleShopping"] = "shoppinglist_celebration",
        ["ShoppingTrip/CheckItOut"] = "supermarket_door_open",
        ["ShoppingTrip/SmoothieMaker"] = "CelebratingState",
        ["SnowDay/SledSlide"] = "sled_ramp_jump_big",
        ["SnowDay/SnowflakeSequence"] = "CelebrationSpinState",
        ["ZindleMeetsBabyMimbi/BabyJigsaw"] = "jigsaw_celebration_star",
        ["ZindleMeetsBabyMimbi/EntertainBaby"] = "heart_rain",
        ["ZindleMeetsBabyMimbi/NapTime"] = "vyb_hearts",
        ["ZindlesHealthCheck/Examination"] = "heartbeat",
        ["ZindlesHealthCheck/EyeTest"] = "eyetest_celebration",
        ["ZindlesHealthCheck/WhatsInside"] = "xray_ui_finds_correct",
    };

    /// <summary>
    /// An unlisted scene gives null, not an exception.
    /// </summary>
    public static string? SignOf(string scene) => signs.GetValueOrDefault(scene);
}
