/*
 * Holds a table of findings to be passed over, and one question that searches it. An entry applies
 * when the scene begins with its Scene and the finding contains its Finding; the first that fits
 * is enough, so their order does not matter. Reason is for the reader and takes no part in the
 * comparison. The fragments repeat names of things and the wording of the checks, in places even
 * the separator or the beginning of the script. Whoever renames a thing or rewords a finding must
 * therefore change the entry too, or it no longer fits and the finding is told again.
 */
namespace Mabbo.Bench;

/// <summary>What a curious child finds and nobody needs to mend, each with its reason.</summary>
internal static class RightAsItIs
{
    /// <summary>A scene or a playset, or "" for all.</summary>
    private static readonly (string Scene, string Finding, string Reason)[] all =
    [
        ("", "Cloud lies under", "clouds drift on"),
        ("", "Cloud#", "clouds drift on"),
        ("", "/Look/Plane |", "whoever flies sits deep in the cabin"),
        ("", "/Look/Helicopter |", "whoever flies sits deep in the cabin"),
        ("", "ouse/House |", "Mimbi looks out of her window"),
        ("BirthdayParty/PartyJigsaw", "Bunting lies under", "garlands are wide, and answer wherever they are seen"),
        ("ZindlesHealthCheck/EyeTest", "\"Eye chart\" lies under Board", "the board is the chart, seen from near"),
        ("ZindlesHealthCheck/FeelGood", "Curtain", "curtains are long, and answer beside the plasters"),
        ("BirthdayParty/CakeTime", "in BirthdayParty/CakeTime:Window/Toy chest", "his place is so close beside it that its lid touches him"),
        ("BirthdayParty/PassTheParcel", "at Parcel\" is heard", "the parcel goes round by itself"),
        ("BirthdayParty/WelcomeParty", "Invitation card answers", "it lies before the room until it is opened"),
        ("BirthdayParty/WelcomeParty", "no finger reaches Tobble | in wait 9", "the room waits behind the invitation card"),
        ("BoatTrip/SetSail", "Port holes answers", "they are painted on the boat's side"),
        ("BoatTrip/SeashellIsland", "nobody answers where Sand mound is seen", "a hole that has been dug is only sand"),
        ("BoatTrip/SeashellIsland", "Sand pile/Sand pile |", "whoever wants to is buried in the sand"),
        ("BoatTrip/SeashellIsland", "SeashellIsland:Sea/Sea before the beach |", "once all shells are found the sea washes over the beach"),
        ("BoatTrip/SunnyIsland", "SunnyIsland:Sea |", "one bathes wherever one is put into the sea"),
        ("BoatTrip/StarryIsland", "no finger reaches", "whoever sleeps is woken through the blanket"),
        ("CampingAdventure/ShadowPuppets", "ShadowPuppets:Cushion | Foot", "cushions are soft, and in the dark one runs over them"),
        ("DayAtTheFair/SuperSlide", "no finger reaches", "whoever climbs the tower comes down the slide"),
        ("DayAtTheFair/SuperSlide", "has come to rest under", "the picture goes up and down with whoever climbs"),
        ("ShoppingTrip/AisleShopping", "Sign has come to rest under", "signs pass by with the aisle"),
        ("ShoppingTrip/SmoothieMaker", "\"Smoothie panel\" is not seen to answer", "it only carries what one touches"),
        ("ShoppingTrip/SmoothieMaker", "Beside the panel answers", "the shop waits while somebody mixes"),
        ("ShoppingTrip/SmoothieMaker", "no finger reaches", "the shop waits while somebody mixes"),
        ("ZindlesHealthCheck/WhatsInside", "Screen is not seen to answer", "the round glass is there already"),
        ("ZindlesHealthCheck/WhatsInside", "Screen answers", "the practice waits behind the X-ray"),
        ("ZindlesHealthCheck/WhatsInside", "no finger reaches", "the practice waits behind the X-ray"),
        ("ZindlesHealthCheck/WhatsInside", "\"X-ray of a duck\" has come to rest under", "for a moment one looks at the machine from near"),
        ("ZindlesHealthCheck/WhatsInside", "Viewfinder/Glass", "the round glass shows what is inside whoever stands behind it"),
        ("GardenTreehouse", "Roof answers where House is seen", "the roof is a part of the house's model"),
        ("GetReadyForTheDay/TimeToGo", "TimeToGo:House |", "children look out of the window"),
        ("GetReadyForTheDay/WakeUp", "Sleeping room", "while somebody sleeps only the beds answer"),
        ("GetReadyForTheDay/WakeUp", "is in GetReadyForTheDay/WakeUp:Blanket", "whoever sleeps lies below a blanket"),
        ("GetReadyForTheDay/WakeUp", "is in GetReadyForTheDay/WakeUp:Bed", "the mattress gives way below the blanket"),
        ("ZindleMeetsBabyMimbi", "Mimbi/Cradle/Nest |", "she lies in a soft nest"),
        ("ZindleMeetsBabyMimbi", "Mimbi/Look/Sleeping bag |", "she lies in a soft bag"),
        ("ZindleMeetsBabyMimbi/EntertainBaby", "EntertainBaby:Rug | Torso", "whoever hides behind the pram makes himself small, where nobody sees it"),
        ("ZindleMeetsBabyMimbi/EntertainBaby", "EntertainBaby:Living room | Hips", "whoever hides behind the pram makes himself small, where nobody sees it"),
        ("BoatTrip/BoatTransition1", "at Dolphin\" is heard", "dolphins leap"),
        ("BoatTrip/BoatTransition3", "at Turtle\" is heard", "turtles paddle"),
        ("ShoppingTrip/CheckItOut", "finds no rest", "the belt carries on"),
        ("SnowDay/BuildSnowman", "BuildSnowman:Snowy ground | Head", "whoever is thrown lands head first in a heap of snow"),
        ("ZindlesStagePlay", "curtain/Drawn", "cloth gives way"),
        ("ZindleMeetsBabyMimbi/SillySounds", "\"sfx_vyb_board_sound", "the board repeats what the child has put on it"),
        ("GardenTreehouse", "Mimbi's face is hidden behind GardenTreehouse", "she waits behind her window until somebody opens it"),
        ("GrandpaHobbinsGarden/GrowOff", "walks into GrandpaHobbinsGarden/GrowOff:Butterfly", "butterflies fly on"),
        ("ZindlesHealthCheck/WhatsInside", "walks into ZindlesHealthCheck/WhatsInside:X-ray light", "light has no body"),
        ("ZindleMeetsBabyMimbi/SillySounds", "Sound board |", "whoever does not sing now ducks behind the board"),
        ("ZindleMeetsBabyMimbi/SillySounds", "Whack brick |", "whoever pops up passes the brick before him"),
    ];

    /// <summary>
    /// Naming a playset alone covers all scenes whose names begin with it, while "BoatTrip/SetSail"
    /// leaves "BoatTrip/SunnyIsland" untouched. In BirthdayParty/WelcomeParty "Invitation card
    /// answers where Tobble is seen" contains "Invitation card answers" and gives true; the same
    /// text in BoatTrip/SetSail gives false. The fragment must match in upper and lower case, and a
    /// short one such as "Curtain" covers every finding of its scene in which it occurs.
    /// PointsAtEverything asks with the bare sentence, before any " | " is added, so an entry that
    /// ends in " |" cannot fit there; what does fit is left out before the wrong places are
    /// counted.
    /// </summary>
    public static bool Has(string scene, string finding) => Array.Exists(all, one => scene.StartsWith(one.Scene) && finding.Contains(one.Finding));
}
