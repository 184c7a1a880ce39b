// Written by the workbench (term-tables) from the English texts.
namespace Quillamar.Localisation;

/// <summary>The texts that code asks for, in the language of the moment.</summary>
public static class ScriptLocalization
{
    /// <summary>
    /// The getter has an expression body, so each read calls Terms.Get again and this class keeps
    /// no copy. A screen that stores the string in a field or a label keeps the old text after a
    /// language change until it reads the property again. Being a property and not a const, it also
    /// can't serve as a case label, an attribute argument or a default parameter value.
    /// </summary>
    public static string CHILD_FACING_FONT_SELECT => Terms.Get("CHILD_FACING_FONT_SELECT");
    /// <summary>
    /// This key and the one above it have no category and slash in front, which is why both
    /// properties sit directly on the outer class. They are looked up separately, so a change to
    /// the child-facing entry leaves the parent-facing one as it was.
    /// </summary>
    public static string PARENT_FACING_FONT_SELECT => Terms.Get("PARENT_FACING_FONT_SELECT");

    /// <summary>
    /// The nested class stands for the part of the key before the slash: UI.New reads "UI/New". The
    /// two must stay in step by hand or by tool, because the compiler checks the member name but
    /// not the text inside the string. A mistyped key still builds and shows up only at run time.
    /// </summary>
    public static class UI
    {
        /// <summary>
        /// Hyphens are not allowed in C# identifiers, so the key's "Important-Notice_Label" becomes
        /// Important_Notice_Label here. The string has to keep the hyphen, since that is the
        /// spelling the lookup receives. This also means nameof can't be used to rebuild a key: it
        /// would give the form with underscores.
        /// </summary>
        public static string Important_Notice_Label => Terms.Get("UI/Important-Notice_Label");
        /// <summary>
        /// The capital matters: C# is case-sensitive, so New is an ordinary identifier, while
        /// lower-case new is a keyword and would need an @ in front. The key carries the same
        /// capital.
        /// </summary>
        public static string New => Terms.Get("UI/New");
        /// <summary>
        /// This entry and the next keep the mixed case of their keys, unlike the lower-case names
        /// that make up most of this class. Callers have to match that case exactly.
        /// </summary>
        public static string RemoteNotification_PopUp_UserNotice => Terms.Get("UI/RemoteNotification_PopUp_UserNotice");
        public static string RemoteNotification_PopUp_UserRejected => Terms.Get("UI/RemoteNotification_PopUp_UserRejected");
        public static string Updated => Terms.Get("UI/Updated");
        /// <summary>
        /// The three rating texts are independent lookups with a common stem. In each, the hyphen
        /// in "app-rating" turns into an underscore in the member name, while the underscores after
        /// it stay as they are.
        /// </summary>
        public static string app_rating_message => Terms.Get("UI/app-rating_message");
        public static string app_rating_message_no => Terms.Get("UI/app-rating_message_no");
        public static string app_rating_message_yes => Terms.Get("UI/app-rating_message_yes");
        public static string bug_report_description => Terms.Get("UI/bug_report_description");
        /// <summary>
        /// The property returns wording and reports nothing about the sending itself. The caller
        /// decides between this text and bug_report_success once it knows the outcome.
        /// </summary>
        public static string bug_report_fail => Terms.Get("UI/bug_report_fail");
        /// <summary>
        /// This key and bug_report_send_now differ by a suffix and are fetched separately, so a new
        /// wording for one does not reach the other.
        /// </summary>
        public static string bug_report_send => Terms.Get("UI/bug_report_send");
        public static string bug_report_send_now => Terms.Get("UI/bug_report_send_now");
        public static string bug_report_success => Terms.Get("UI/bug_report_success");
        /// <summary>
        /// No arguments go to Terms.Get, so the text comes back just as the lookup gives it. If an
        /// hour has to appear with it, the caller must put it in.
        /// </summary>
        public static string hour_of_day => Terms.Get("UI/hour_of_day");
        /// <summary>
        /// Two hyphens are replaced in this name: "learning-screen_PC-reference" becomes
        /// learning_screen_PC_reference. Going from the member name back to the key is therefore
        /// guesswork, as nothing in the name shows which underscores were hyphens.
        /// </summary>
        public static string learning_screen_PC_reference => Terms.Get("UI/learning-screen_PC-reference");
        public static string lets_go_button => Terms.Get("UI/lets-go-button");
        /// <summary>
        /// The ms_error_ names are spread over two categories: the connection, download and disk
        /// space texts are here, while the Wi-Fi and unsaved choice texts are in Messages. Look in
        /// both before adding a new one, and keep the category in the key equal to the class that
        /// holds it.
        /// </summary>
        public static string ms_error_connection_timeout => Terms.Get("UI/ms_error_connection_timeout");
        public static string ms_error_downloading => Terms.Get("UI/ms_error_downloading");
        /// <summary>
        /// This is a separate entry from ms_error_downloading, and there is no fallback between the
        /// download errors here. Code that handles a failed download has to choose which property
        /// to read.
        /// </summary>
        public static string ms_error_generic_download => Terms.Get("UI/ms_error_generic_download");
        public static string ms_error_insufficient_disk_space_download => Terms.Get("UI/ms_error_insufficient_disk_space_download");
        /// <summary>
        /// The value comes from the term lookup like any other text, so it can differ from one
        /// language to another. Code that uses it should read it when needed and not assume one
        /// fixed value for all players.
        /// </summary>
        public static string privacy_policy_link => Terms.Get("UI/privacy-policy_link");
        /// <summary>
        /// The text is split over two keys, 1a and 1b, and nothing here joins them. A caller that
        /// wants both parts has to read both and decide on the order and on any space or line break
        /// between them.
        /// </summary>
        public static string splashscreen_1a => Terms.Get("UI/splashscreen_1a");
        public static string splashscreen_1b => Terms.Get("UI/splashscreen_1b");
        public static string start_now_button => Terms.Get("UI/start-now-button");
        public static string terms_of_use_link => Terms.Get("UI/terms-of-use_link");
        /// <summary>
        /// From here many names carry their own ui_ prefix as well as the category, so the full key
        /// is "UI/ui_bedtime_mode". Dropping the second prefix as a duplicate would ask for a
        /// different key.
        /// </summary>
        public static string ui_bedtime_mode => Terms.Get("UI/ui_bedtime_mode");
        public static string ui_cancel => Terms.Get("UI/ui_cancel");
        /// <summary>
        /// The order of the properties has no effect on lookup, since each one names its full key.
        /// Entries can be moved or inserted without changing what the others return.
        /// </summary>
        public static string ui_available_now => Terms.Get("UI/ui_available_now");
        public static string ui_coming_soon => Terms.Get("UI/ui_coming_soon");
        public static string ui_feature_announced => Terms.Get("UI/ui_feature_announced");
        public static string ui_data_not_found => Terms.Get("UI/ui_data_not_found");
        public static string ui_end => Terms.Get("UI/ui_end");
        public static string ui_exit_prompt => Terms.Get("UI/ui_exit_prompt");
        public static string ui_language => Terms.Get("UI/ui_language");
        public static string ui_loading => Terms.Get("UI/ui_loading");
        public static string ui_maybelater => Terms.Get("UI/ui_maybelater");
        public static string ui_music => Terms.Get("UI/ui_music");
        public static string ui_no => Terms.Get("UI/ui_no");
        public static string ui_ok => Terms.Get("UI/ui_ok");
        /// <summary>
        /// The hyphen sits after the ui_ prefix in this key: "ui_play-pack" is what is looked up,
        /// although its neighbours use underscores throughout.
        /// </summary>
        public static string ui_play_pack => Terms.Get("UI/ui_play-pack");
        public static string ui_save => Terms.Get("UI/ui_save");
        public static string ui_start => Terms.Get("UI/ui_start");
        public static string ui_yes => Terms.Get("UI/ui_yes");
        public static string ui_quick_access_menu_title => Terms.Get("UI/ui_quick_access_menu_title");
        /// <summary>
        /// The two btn_ texts belong to separate actions, allowing notifications and opening the
        /// device settings. The property supplies the wording alone, so the caller attaches the
        /// matching action.
        /// </summary>
        public static string btn_allow_notifications => Terms.Get("UI/btn_allow_notifications");
        public static string btn_open_device_settings => Terms.Get("UI/btn_open_device_settings");
        public static string ui_get => Terms.Get("UI/ui_get");
        public static string ui_vo_selection_label => Terms.Get("UI/ui_vo_selection_label");
    }

    /// <summary>
    /// In this class the member name put after "Messages/" gives the exact key, because neither key
    /// has a hyphen. The names begin with ms_error_ as some in UI do, so the class name is needed
    /// to tell where a text lives.
    /// </summary>
    public static class Messages
    {
        public static string ms_error_wifi_warning => Terms.Get("Messages/ms_error_wifi_warning");
        public static string ms_error_choice_not_saved => Terms.Get("Messages/ms_error_choice_not_saved");
    }

    /// <summary>
    /// The texts in this class are for display and hold no state about the gate. Whether it was
    /// passed or failed is for the caller to track, which then reads pg_fail or leaves it.
    /// </summary>
    public static class ParentGate
    {
        public static string pg_description => Terms.Get("ParentGate/pg_description");
        public static string pg_fail => Terms.Get("ParentGate/pg_fail");
        public static string pg_safe_information => Terms.Get("ParentGate/pg_safe_information");
        public static string pg_title => Terms.Get("ParentGate/pg_title");
    }

    /// <summary>
    /// Hyphens and underscores are mixed within this category, so copy a key from its string and
    /// don't work it out from the member name. For example, help_title has the same form in both
    /// places, while language_info_label is "language_info-label" in the key.
    /// </summary>
    public static class ParentCenter
    {
        public static string Information_title => Terms.Get("ParentCenter/Information_title");
        /// <summary>
        /// CrossPromo has a property of this same name with the key
        /// "CrossPromo/advertisement_label". They are two entries: changing the text of one leaves
        /// the other alone, and a caller has to pick by class.
        /// </summary>
        public static string advertisement_label => Terms.Get("ParentCenter/advertisement_label");
        public static string bedtime_mode_info_label => Terms.Get("ParentCenter/bedtime_mode_info-label");
        public static string credits_title => Terms.Get("ParentCenter/credits_title");
        public static string mabbo_playsets_header => Terms.Get("ParentCenter/mabbo_playsets_header");
        /// <summary>
        /// The key has a hyphen between the first two words and an underscore before the last,
        /// "family-play_subheader". Both become underscores in the name.
        /// </summary>
        public static string family_play_subheader => Terms.Get("ParentCenter/family-play_subheader");
        public static string help_title => Terms.Get("ParentCenter/help_title");
        public static string language_info_label => Terms.Get("ParentCenter/language_info-label");
        /// <summary>
        /// Compare report_learning_goal_label further down: this key is "learning_goal_label", with
        /// underscores alone, but that one contains "learning-goal". Prefixing "report_" to this
        /// key would therefore miss the other entry.
        /// </summary>
        public static string learning_goal_label => Terms.Get("ParentCenter/learning_goal_label");
        public static string music_info_label => Terms.Get("ParentCenter/music_info-label");
        public static string notifications_alow => Terms.Get("ParentCenter/notifications_alow");
        /// <summary>
        /// Three states of wording around notifications, hide, new and show, are fetched one by
        /// one. Nothing here reads the current setting, so a toggle has to choose its label after
        /// each change.
        /// </summary>
        public static string notifications_hide => Terms.Get("ParentCenter/notifications_hide");
        public static string notifications_new => Terms.Get("ParentCenter/notifications_new");
        public static string notifications_show => Terms.Get("ParentCenter/notifications_show");
        public static string play_tip => Terms.Get("ParentCenter/play_tip");
        public static string report_heading_01 => Terms.Get("ParentCenter/report_heading_01");
        public static string report_intro_text => Terms.Get("ParentCenter/report_intro_text");
        public static string report_learning_goal_label => Terms.Get("ParentCenter/report_learning-goal_label");
        public static string report_time_spent_label => Terms.Get("ParentCenter/report_time-spent_label");
        public static string report_title => Terms.Get("ParentCenter/report_title");
        /// <summary>
        /// Label and minutes are two lookups that share the "report_today-time" stem. A caller that
        /// shows them together has to read both in the same language, so after a language change
        /// both must be refreshed.
        /// </summary>
        public static string report_today_time_label => Terms.Get("ParentCenter/report_today-time_label");
        /// <summary>
        /// This returns a string, not a number of minutes. The measured time is not passed in, so
        /// the caller has to combine it with this text.
        /// </summary>
        public static string report_today_time_minutes => Terms.Get("ParentCenter/report_today-time_minutes");
        public static string settings_title => Terms.Get("ParentCenter/settings_title");
        public static string seasonal_settings_label => Terms.Get("ParentCenter/seasonal_settings_label");
        public static string coming_soon_settings_label => Terms.Get("ParentCenter/coming_soon_settings_label");
    }

    /// <summary>
    /// The help texts come in numbered sets, but each number is a separate property and there is no
    /// list to loop over. A screen that shows the questions has to name each property, and a new
    /// entry stays unseen until that screen is extended too.
    /// </summary>
    public static class PC_Help_Section
    {
        /// <summary>
        /// The four contact texts have a hyphen in the key, "contact-us_1" to "contact-us_4", and
        /// are the members of this class whose names differ from their keys.
        /// </summary>
        public static string contact_us_1 => Terms.Get("PC_Help_Section/contact-us_1");
        public static string contact_us_2 => Terms.Get("PC_Help_Section/contact-us_2");
        public static string contact_us_3 => Terms.Get("PC_Help_Section/contact-us_3");
        public static string contact_us_4 => Terms.Get("PC_Help_Section/contact-us_4");
        /// <summary>
        /// The type is string although the name says number, so any leading zero, plus sign or
        /// spacing in the text survives. Don't parse it into an integer.
        /// </summary>
        public static string support_number => Terms.Get("PC_Help_Section/support_number");
        public static string facebook_link => Terms.Get("PC_Help_Section/facebook_link");
        /// <summary>
        /// The last letter separates the pair: _q for the question and _a for the answer. This pair
        /// lists the question first and the later ones list the answer first, so a caller must pair
        /// them by name and not by position.
        /// </summary>
        public static string faq_01_q => Terms.Get("PC_Help_Section/faq_01_q");
        public static string faq_01_a => Terms.Get("PC_Help_Section/faq_01_a");
        public static string faq_02_a => Terms.Get("PC_Help_Section/faq_02_a");
        public static string faq_02_q => Terms.Get("PC_Help_Section/faq_02_q");
        public static string faq_03_a => Terms.Get("PC_Help_Section/faq_03_a");
        public static string faq_03_q => Terms.Get("PC_Help_Section/faq_03_q");
        public static string faq_04_a => Terms.Get("PC_Help_Section/faq_04_a");
        public static string faq_04_q => Terms.Get("PC_Help_Section/faq_04_q");
        public static string faq_05_a => Terms.Get("PC_Help_Section/faq_05_a");
        public static string faq_05_q => Terms.Get("PC_Help_Section/faq_05_q");
        /// <summary>
        /// Entry 06 is split by platform for both question and answer, giving four properties. No
        /// platform check is made here, so the caller must take the _android pair or the _ios pair
        /// and not mix them.
        /// </summary>
        public static string faq_06_a_android => Terms.Get("PC_Help_Section/faq_06_a_android");
        public static string faq_06_a_ios => Terms.Get("PC_Help_Section/faq_06_a_ios");
        public static string faq_06_q_android => Terms.Get("PC_Help_Section/faq_06_q_android");
        public static string faq_06_q_ios => Terms.Get("PC_Help_Section/faq_06_q_ios");
        public static string faq_07_a => Terms.Get("PC_Help_Section/faq_07_a");
        public static string faq_07_q => Terms.Get("PC_Help_Section/faq_07_q");
        /// <summary>
        /// The first "a" belongs to the entry number and the second marks the answer: faq_07a_a
        /// answers faq_07a_q. It is separate from faq_07_a, which answers faq_07_q, and the two
        /// names differ by a single letter.
        /// </summary>
        public static string faq_07a_a => Terms.Get("PC_Help_Section/faq_07a_a");
        public static string faq_07a_q => Terms.Get("PC_Help_Section/faq_07a_q");
        public static string faq_08_a => Terms.Get("PC_Help_Section/faq_08_a");
        public static string faq_08_q => Terms.Get("PC_Help_Section/faq_08_q");
        /// <summary>
        /// From 09 to 11 the answer is split by platform and the question is shared. On iOS, for
        /// example, faq_09_q goes with faq_09_a_ios. A helper that adds a platform suffix to
        /// questions as well would work for 06 and fail for these.
        /// </summary>
        public static string faq_09_a_android => Terms.Get("PC_Help_Section/faq_09_a_android");
        public static string faq_09_a_ios => Terms.Get("PC_Help_Section/faq_09_a_ios");
        public static string faq_09_q => Terms.Get("PC_Help_Section/faq_09_q");
        public static string faq_10_a_android => Terms.Get("PC_Help_Section/faq_10_a_android");
        public static string faq_10_a_ios => Terms.Get("PC_Help_Section/faq_10_a_ios");
        public static string faq_10_q => Terms.Get("PC_Help_Section/faq_10_q");
        public static string faq_11_a_android => Terms.Get("PC_Help_Section/faq_11_a_android");
        public static string faq_11_a_ios => Terms.Get("PC_Help_Section/faq_11_a_ios");
        public static string faq_11_q => Terms.Get("PC_Help_Section/faq_11_q");
        public static string faq_title => Terms.Get("PC_Help_Section/faq_title");
    }

    /// <summary>
    /// Names and keys match in this whole class, as no key here contains a hyphen.
    /// </summary>
    public static class CrossPromo
    {
        public static string advertisement_label => Terms.Get("CrossPromo/advertisement_label");
        public static string more_from => Terms.Get("CrossPromo/more_from");
        /// <summary>
        /// This is a complete entry of its own and is not built from more_from plus a name. A
        /// translation can therefore order the words as its language needs, but both entries must
        /// be updated when the wording changes.
        /// </summary>
        public static string more_from_quillamar => Terms.Get("CrossPromo/more_from_quillamar");
        /// <summary>
        /// The preorder, preregister and sale labels are alternatives that the caller selects. No
        /// rule here says which one wins if more than one applies.
        /// </summary>
        public static string preorder_label => Terms.Get("CrossPromo/preorder_label");
        public static string preregister_label => Terms.Get("CrossPromo/preregister_label");
        public static string sale_label => Terms.Get("CrossPromo/sale_label");
    }

    /// <summary>
    /// This is the first of nine classes that share four member names: num_packs, num_scenes,
    /// activity_1_liner and activity_title. The likeness is by name alone. Static classes can't
    /// implement an interface or be used as type arguments, so code that handles activities in
    /// general must choose the class itself, for instance with a switch.
    /// </summary>
    public static class GardenTreehouse
    {
        /// <summary>
        /// The result is text, as with num_scenes below it, and can't be used as a count in
        /// arithmetic or loops.
        /// </summary>
        public static string num_packs => Terms.Get("GardenTreehouse/num_packs");
        public static string num_scenes => Terms.Get("GardenTreehouse/num_scenes");
        /// <summary>
        /// The hyphen in "activity_1-liner" is the sole difference between name and key in the nine
        /// activity classes, and it occurs in each of them. Code that builds keys from an activity
        /// name has to write "GardenTreehouse/activity_1-liner", not the member's form.
        /// </summary>
        public static string activity_1_liner => Terms.Get("GardenTreehouse/activity_1-liner");
        public static string activity_title => Terms.Get("GardenTreehouse/activity_title");
        public static string MP_header => Terms.Get("GardenTreehouse/MP_header");
        public static string BAT_header => Terms.Get("GardenTreehouse/BAT_header");
        public static string GS_header => Terms.Get("GardenTreehouse/GS_header");
        public static string BH_header => Terms.Get("GardenTreehouse/BH_header");
    }

    /// <summary>
    /// Two play tips are added here to the common four texts. BirthdayParty and CampingAdventure
    /// have them too, and the other six activity classes do not, so shared code must not expect a
    /// tip for every activity.
    /// </summary>
    public static class BoatTrip
    {
        public static string num_packs => Terms.Get("BoatTrip/num_packs");
        public static string num_scenes => Terms.Get("BoatTrip/num_scenes");
        public static string activity_1_liner => Terms.Get("BoatTrip/activity_1-liner");
        public static string activity_title => Terms.Get("BoatTrip/activity_title");
        public static string activity_playtip_1 => Terms.Get("BoatTrip/activity_playtip_1");
        public static string activity_playtip_2 => Terms.Get("BoatTrip/activity_playtip_2");
        /// <summary>
        /// ShoppingTrip also has an SS_header, with its own key. Here the lookup is
        /// "BoatTrip/SS_header". Importing both classes with using static would make the bare name
        /// ambiguous, so keep the class name in front.
        /// </summary>
        public static string SS_header => Terms.Get("BoatTrip/SS_header");
        public static string SunI_header => Terms.Get("BoatTrip/SunI_header");
        /// <summary>
        /// SS_header, SSI_header and SunI_header are close in spelling but lead to three keys. A
        /// slip between them still compiles and fetches another header.
        /// </summary>
        public static string SSI_header => Terms.Get("BoatTrip/SSI_header");
        public static string StarI_header => Terms.Get("BoatTrip/StarI_header");
    }

    /// <summary>
    /// The members follow the pattern of BoatTrip: four common texts, two tips and four headers.
    /// The header names differ, so code written for one class can't be pointed at the other by
    /// changing the class name alone.
    /// </summary>
    public static class BirthdayParty
    {
        public static string num_packs => Terms.Get("BirthdayParty/num_packs");
        public static string num_scenes => Terms.Get("BirthdayParty/num_scenes");
        public static string activity_1_liner => Terms.Get("BirthdayParty/activity_1-liner");
        public static string activity_title => Terms.Get("BirthdayParty/activity_title");
        public static string activity_playtip_1 => Terms.Get("BirthdayParty/activity_playtip_1");
        public static string activity_playtip_2 => Terms.Get("BirthdayParty/activity_playtip_2");
        public static string WP_header => Terms.Get("BirthdayParty/WP_header");
        public static string PTP_header => Terms.Get("BirthdayParty/PTP_header");
        public static string CT_header => Terms.Get("BirthdayParty/CT_header");
        public static string BJ_header => Terms.Get("BirthdayParty/BJ_header");
    }

    /// <summary>
    /// There are four headers but no play tips in this class. A screen copied from BirthdayParty
    /// would stop compiling at the tips, which is a useful sign that the layout needs changing too.
    /// </summary>
    public static class LetsGetReady
    {
        public static string num_packs => Terms.Get("LetsGetReady/num_packs");
        public static string num_scenes => Terms.Get("LetsGetReady/num_scenes");
        public static string activity_1_liner => Terms.Get("LetsGetReady/activity_1-liner");
        public static string activity_title => Terms.Get("LetsGetReady/activity_title");
        public static string WW_header => Terms.Get("LetsGetReady/WW_header");
        public static string BB_header => Terms.Get("LetsGetReady/BB_header");
        public static string BT_header => Terms.Get("LetsGetReady/BT_header");
        public static string TTG_header => Terms.Get("LetsGetReady/TTG_header");
    }

    /// <summary>
    /// One header is defined here, against four in each of the other activity classes. A layout
    /// that expects four headers needs a separate case for this activity.
    /// </summary>
    public static class ZindlesStagePlay
    {
        public static string num_packs => Terms.Get("ZindlesStagePlay/num_packs");
        public static string num_scenes => Terms.Get("ZindlesStagePlay/num_scenes");
        public static string activity_1_liner => Terms.Get("ZindlesStagePlay/activity_1-liner");
        public static string activity_title => Terms.Get("ZindlesStagePlay/activity_title");
        public static string TQZ_header => Terms.Get("ZindlesStagePlay/TQZ_header");
    }

    /// <summary>
    /// The num_packs and num_scenes texts are stored per activity, so "FoodFun/num_packs" can be
    /// worded or changed without touching the same-named entry of another activity.
    /// </summary>
    public static class FoodFun
    {
        public static string num_packs => Terms.Get("FoodFun/num_packs");
        public static string num_scenes => Terms.Get("FoodFun/num_scenes");
        public static string activity_1_liner => Terms.Get("FoodFun/activity_1-liner");
        public static string activity_title => Terms.Get("FoodFun/activity_title");
        public static string GYO_header => Terms.Get("FoodFun/GYO_header");
        public static string MAB_header => Terms.Get("FoodFun/MAB_header");
        public static string PWF_header => Terms.Get("FoodFun/PWF_header");
        public static string KC_header => Terms.Get("FoodFun/KC_header");
    }

    public static class SnowDay
    {
        public static string num_packs => Terms.Get("SnowDay/num_packs");
        public static string num_scenes => Terms.Get("SnowDay/num_scenes");
        public static string activity_1_liner => Terms.Get("SnowDay/activity_1-liner");
        public static string activity_title => Terms.Get("SnowDay/activity_title");
        public static string SAS_header => Terms.Get("SnowDay/SAS_header");
        /// <summary>
        /// SSeq_header and SStamps_header share their first two letters, so the longer prefix is
        /// what keeps them apart. The mixed case is part of both the member name and the key.
        /// </summary>
        public static string SSeq_header => Terms.Get("SnowDay/SSeq_header");
        public static string BAS_header => Terms.Get("SnowDay/BAS_header");
        public static string SStamps_header => Terms.Get("SnowDay/SStamps_header");
    }

    /// <summary>
    /// With its two tips and four headers this class has the same shape as BoatTrip and
    /// BirthdayParty.
    /// </summary>
    public static class CampingAdventure
    {
        public static string num_packs => Terms.Get("CampingAdventure/num_packs");
        public static string num_scenes => Terms.Get("CampingAdventure/num_scenes");
        public static string activity_1_liner => Terms.Get("CampingAdventure/activity_1-liner");
        public static string activity_title => Terms.Get("CampingAdventure/activity_title");
        public static string activity_playtip_1 => Terms.Get("CampingAdventure/activity_playtip_1");
        public static string activity_playtip_2 => Terms.Get("CampingAdventure/activity_playtip_2");
        public static string SUC_header => Terms.Get("CampingAdventure/SUC_header");
        public static string LRR_header => Terms.Get("CampingAdventure/LRR_header");
        /// <summary>
        /// The lower-case f in the middle is also in the key. Changing it to match the all-capital
        /// names nearby would break callers, and changing it in the string would ask for another
        /// key.
        /// </summary>
        public static string CfF_header => Terms.Get("CampingAdventure/CfF_header");
        public static string SPuppets_header => Terms.Get("CampingAdventure/SPuppets_header");
    }

    public static class ShoppingTrip
    {
        public static string num_packs => Terms.Get("ShoppingTrip/num_packs");
        public static string num_scenes => Terms.Get("ShoppingTrip/num_scenes");
        public static string activity_1_liner => Terms.Get("ShoppingTrip/activity_1-liner");
        public static string activity_title => Terms.Get("ShoppingTrip/activity_title");
        public static string TD_header => Terms.Get("ShoppingTrip/TD_header");
        /// <summary>
        /// This reads "ShoppingTrip/SS_header" and is unrelated to the SS_header of BoatTrip, even
        /// though the part after the slash is identical.
        /// </summary>
        public static string SS_header => Terms.Get("ShoppingTrip/SS_header");
        public static string CIO_header => Terms.Get("ShoppingTrip/CIO_header");
        public static string BYOS_header => Terms.Get("ShoppingTrip/BYOS_header");
    }

    /// <summary>
    /// The first eleven entries name skills. After them come five groups, each with a label
    /// followed by numbered callouts. The groups differ in length: emotional, cognitive and
    /// creative have five callouts, social has four and physical has two, so a loop with one fixed
    /// limit would ask for entries that have no property here.
    /// </summary>
    public static class LearningIcons
    {
        /// <summary>
        /// Separators vary from key to key in this class: "early-math-skills" uses hyphens,
        /// "focus_attention" an underscore and "reasoning_problem-solving" both. All become
        /// underscores in the names, so the string is the one place to find the true key.
        /// </summary>
        public static string early_math_skills => Terms.Get("LearningIcons/early-math-skills");
        public static string fine_motor_skills => Terms.Get("LearningIcons/fine-motor-skills");
        public static string focus_attention => Terms.Get("LearningIcons/focus_attention");
        public static string health_safety => Terms.Get("LearningIcons/health_safety");
        public static string imagination_creativity => Terms.Get("LearningIcons/imagination_creativity");
        public static string language_development => Terms.Get("LearningIcons/language-development");
        public static string reasoning_problem_solving => Terms.Get("LearningIcons/reasoning_problem-solving");
        public static string science_nature => Terms.Get("LearningIcons/science_nature");
        public static string self_control => Terms.Get("LearningIcons/self-control");
        public static string social_emotional_skills => Terms.Get("LearningIcons/social_emotional-skills");
        public static string working_memory => Terms.Get("LearningIcons/working-memory");
        public static string emotional_label => Terms.Get("LearningIcons/emotional_label");
        /// <summary>
        /// In the callouts of all five groups a hyphen stands before the two-digit number:
        /// "emotional_callout-01". Code that forms such a key from a counter must keep the hyphen
        /// and the leading zero, so 1 becomes "-01" and not "_1".
        /// </summary>
        public static string emotional_callout_01 => Terms.Get("LearningIcons/emotional_callout-01");
        public static string emotional_callout_02 => Terms.Get("LearningIcons/emotional_callout-02");
        public static string emotional_callout_03 => Terms.Get("LearningIcons/emotional_callout-03");
        public static string emotional_callout_04 => Terms.Get("LearningIcons/emotional_callout-04");
        public static string emotional_callout_05 => Terms.Get("LearningIcons/emotional_callout-05");
        /// <summary>
        /// The social group starts here and ends at callout 04, one fewer than the group before it.
        /// </summary>
        public static string social_label => Terms.Get("LearningIcons/social_label");
        public static string social_callout_01 => Terms.Get("LearningIcons/social_callout-01");
        public static string social_callout_02 => Terms.Get("LearningIcons/social_callout-02");
        public static string social_callout_03 => Terms.Get("LearningIcons/social_callout-03");
        public static string social_callout_04 => Terms.Get("LearningIcons/social_callout-04");
        public static string cognitive_label => Terms.Get("LearningIcons/cognitive_label");
        public static string cognitive_callout_01 => Terms.Get("LearningIcons/cognitive_callout-01");
        public static string cognitive_callout_02 => Terms.Get("LearningIcons/cognitive_callout-02");
        public static string cognitive_callout_03 => Terms.Get("LearningIcons/cognitive_callout-03");
        public static string cognitive_callout_04 => Terms.Get("LearningIcons/cognitive_callout-04");
        public static string cognitive_callout_05 => Terms.Get("LearningIcons/cognitive_callout-05");
        public static string creative_label => Terms.Get("LearningIcons/creative_label");
        public static string creative_callout_01 => Terms.Get("LearningIcons/creative_callout-01");
        public static string creative_callout_02 => Terms.Get("LearningIcons/creative_callout-02");
        public static string creative_callout_03 => Terms.Get("LearningIcons/creative_callout-03");
        public static string creative_callout_04 => Terms.Get("LearningIcons/creative_callout-04");
        public static string creative_callout_05 => Terms.Get("LearningIcons/creative_callout-05");
        /// <summary>
        /// The physical group is the shortest, with two callouts. A view with room for five has to
        /// cope with the unused places.
        /// </summary>
        public static string physical_label => Terms.Get("LearningIcons/physical_label");
        public static string physical_callout_01 => Terms.Get("LearningIcons/physical_callout-01");
        public static string physical_callout_02 => Terms.Get("LearningIcons/physical_callout-02");
    }

    /// <summary>
    /// The suffix 02 is part of the category, so keys start with "App_Overview_02/". Names and keys
    /// agree throughout this class, as none of its keys has a hyphen.
    /// </summary>
    public static class App_Overview_02
    {
        public static string app_overview_title => Terms.Get("App_Overview_02/app_overview_title");
        /// <summary>
        /// In these names h1 and h2 mark headings and the numbers after the section mark its text
        /// pieces. The heading level is carried by the name alone: the property returns a plain
        /// string, and the caller applies the style.
        /// </summary>
        public static string app_overview_section1_h1 => Terms.Get("App_Overview_02/app_overview_section1_h1");
        public static string app_overview_section1_01 => Terms.Get("App_Overview_02/app_overview_section1_01");
        public static string app_overview_section1_02 => Terms.Get("App_Overview_02/app_overview_section1_02");
        public static string app_overview_section1_03 => Terms.Get("App_Overview_02/app_overview_section1_03");
        public static string app_overview_section2_h1 => Terms.Get("App_Overview_02/app_overview_section2_h1");
        public static string app_overview_section2_01 => Terms.Get("App_Overview_02/app_overview_section2_01");
        public static string app_overview_section2_02 => Terms.Get("App_Overview_02/app_overview_section2_02");
        public static string app_overview_section2_03 => Terms.Get("App_Overview_02/app_overview_section2_03");
        public static string app_overview_section2_04 => Terms.Get("App_Overview_02/app_overview_section2_04");
        public static string app_overview_section2_05 => Terms.Get("App_Overview_02/app_overview_section2_05");
        public static string app_overview_section2_06 => Terms.Get("App_Overview_02/app_overview_section2_06");
        /// <summary>
        /// Piece 07 of section 2 is split into 07a and 07b, which are read one by one. Any code
        /// that numbers the pieces 01 to 07 has to treat this last one separately.
        /// </summary>
        public static string app_overview_section2_07a => Terms.Get("App_Overview_02/app_overview_section2_07a");
        public static string app_overview_section2_07b => Terms.Get("App_Overview_02/app_overview_section2_07b");
        /// <summary>
        /// Sections 3A and 3C have an h2 heading, while 3B between them has an h1. A key made from
        /// the section and a fixed "_h1" would therefore not match for all three.
        /// </summary>
        public static string app_overview_section3A_h2 => Terms.Get("App_Overview_02/app_overview_section3A_h2");
        public static string app_overview_section3A_01 => Terms.Get("App_Overview_02/app_overview_section3A_01");
        /// <summary>
        /// The quote and its citation are separate entries, so they can be styled differently, but
        /// they belong together. When the quote is replaced, the citation has to be checked as
        /// well.
        /// </summary>
        public static string app_overview_section3A_quote => Terms.Get("App_Overview_02/app_overview_section3A_quote");
        public static string app_overview_section3A_citation => Terms.Get("App_Overview_02/app_overview_section3A_citation");
        public static string app_overview_section3A_02 => Terms.Get("App_Overview_02/app_overview_section3A_02");
        public static string app_overview_section3A_03 => Terms.Get("App_Overview_02/app_overview_section3A_03");
        public static string app_overview_section3B_h1 => Terms.Get("App_Overview_02/app_overview_section3B_h1");
        public static string app_overview_section3B_01 => Terms.Get("App_Overview_02/app_overview_section3B_01");
        public static string app_overview_section3B_02 => Terms.Get("App_Overview_02/app_overview_section3B_02");
        public static string app_overview_section3B_03 => Terms.Get("App_Overview_02/app_overview_section3B_03");
        public static string app_overview_section3B_04 => Terms.Get("App_Overview_02/app_overview_section3B_04");
        public static string app_overview_section3B_05 => Terms.Get("App_Overview_02/app_overview_section3B_05");
        public static string app_overview_section3B_06 => Terms.Get("App_Overview_02/app_overview_section3B_06");
        public static string app_overview_section3C_h2 => Terms.Get("App_Overview_02/app_overview_section3C_h2");
        public static string app_overview_section3C_01 => Terms.Get("App_Overview_02/app_overview_section3C_01");
        /// <summary>
        /// One heading serves the pieces 5a, 5b and 5d, which have no headings of their own. The
        /// section numbers go from 3C to 5 and the letters from b to d, so callers should name the
        /// properties and not count through them.
        /// </summary>
        public static string app_overview_section5_h1 => Terms.Get("App_Overview_02/app_overview_section5_h1");
        public static string app_overview_section5a_01 => Terms.Get("App_Overview_02/app_overview_section5a_01");
        public static string app_overview_section5b_01 => Terms.Get("App_Overview_02/app_overview_section5b_01");
        public static string app_overview_section5d_01 => Terms.Get("App_Overview_02/app_overview_section5d_01");
        public static string app_overview_section6_h1 => Terms.Get("App_Overview_02/app_overview_section6_h1");
        public static string app_overview_section6_01 => Terms.Get("App_Overview_02/app_overview_section6_01");
        public static string app_overview_section6_02 => Terms.Get("App_Overview_02/app_overview_section6_02");
        public static string app_overview_section7_h1 => Terms.Get("App_Overview_02/app_overview_section7_h1");
        /// <summary>
        /// As in section 2, one piece is divided into an a and a b part, this time the first. The
        /// pieces after it run on from 02 to 06.
        /// </summary>
        public static string app_overview_section7_01a => Terms.Get("App_Overview_02/app_overview_section7_01a");
        public static string app_overview_section7_01b => Terms.Get("App_Overview_02/app_overview_section7_01b");
        public static string app_overview_section7_02 => Terms.Get("App_Overview_02/app_overview_section7_02");
        public static string app_overview_section7_03 => Terms.Get("App_Overview_02/app_overview_section7_03");
        public static string app_overview_section7_04 => Terms.Get("App_Overview_02/app_overview_section7_04");
        public static string app_overview_section7_05 => Terms.Get("App_Overview_02/app_overview_section7_05");
        public static string app_overview_section7_06 => Terms.Get("App_Overview_02/app_overview_section7_06");
        /// <summary>
        /// This name lacks the app_overview_ prefix that the rest of the class has, so a search by
        /// that prefix will not find it.
        /// </summary>
        public static string learning_through_play => Terms.Get("App_Overview_02/learning_through_play");
    }

    /// <summary>
    /// Names start with sec_ or cat_, but the two kinds are interleaved and nothing here links a
    /// cat_ entry to a sec_ entry. The screen that shows the credits must define that grouping.
    /// Names and keys are identical in this class apart from the "Credits/" in front.
    /// </summary>
    public static class Credits
    {
        public static string cat_art => Terms.Get("Credits/cat_art");
        /// <summary>
        /// The 2d and 3d entries stand beside the plain cat_art and are not built from it.
        /// Rewording cat_art leaves these two as they are.
        /// </summary>
        public static string cat_art_2d => Terms.Get("Credits/cat_art_2d");
        public static string cat_art_3d => Terms.Get("Credits/cat_art_3d");
        public static string cat_cco => Terms.Get("Credits/cat_cco");
        public static string cat_ceo => Terms.Get("Credits/cat_ceo");
        public static string cat_cfo => Terms.Get("Credits/cat_cfo");
        public static string cat_concept_liaison => Terms.Get("Credits/cat_concept_liaison");
        public static string cat_cs => Terms.Get("Credits/cat_cs");
        public static string cat_mabbo_design => Terms.Get("Credits/cat_mabbo_design");
        public static string cat_eng => Terms.Get("Credits/cat_eng");
        public static string cat_marketing => Terms.Get("Credits/cat_marketing");
        public static string cat_mgt_learn_design => Terms.Get("Credits/cat_mgt_learn_design");
        public static string cat_prod => Terms.Get("Credits/cat_prod");
        public static string cat_prod_design => Terms.Get("Credits/cat_prod_design");
        public static string cat_prod_mgmt => Terms.Get("Credits/cat_prod_mgmt");
        public static string cat_producer => Terms.Get("Credits/cat_producer");
        public static string cat_proj_mgmt => Terms.Get("Credits/cat_proj_mgmt");
        public static string cat_qa_release => Terms.Get("Credits/cat_qa_release");
        /// <summary>
        /// The next property's name starts with the whole of this one and adds "_composition". They
        /// are two keys, so completing the name too early in an editor picks the wrong text without
        /// an error.
        /// </summary>
        public static string cat_sound_design => Terms.Get("Credits/cat_sound_design");
        public static string cat_sound_design_composition => Terms.Get("Credits/cat_sound_design_composition");
        public static string cat_vid_prod => Terms.Get("Credits/cat_vid_prod");
        public static string sec_concept => Terms.Get("Credits/sec_concept");
        public static string sec_vantro_partners => Terms.Get("Credits/sec_vantro_partners");
        public static string sec_marketing_cs => Terms.Get("Credits/sec_marketing_cs");
        public static string sec_mgmt => Terms.Get("Credits/sec_mgmt");
        public static string sec_production => Terms.Get("Credits/sec_production");
        public static string cat_learning => Terms.Get("Credits/cat_learning");
        public static string cat_prod_assoc_producer => Terms.Get("Credits/cat_prod_assoc_producer");
        public static string cat_head_of_studio => Terms.Get("Credits/cat_head_of_studio");
        public static string cat_audio => Terms.Get("Credits/cat_audio");
        public static string cat_financial_controller => Terms.Get("Credits/cat_financial_controller");
        public static string cat_hr => Terms.Get("Credits/cat_hr");
        /// <summary>
        /// The 3 is part of the name and key. It makes this a different entry from cat_producer and
        /// does not mean that the text is repeated or counted.
        /// </summary>
        public static string cat_producer_3 => Terms.Get("Credits/cat_producer_3");
        public static string cat_prof_intern => Terms.Get("Credits/cat_prof_intern");
        public static string cat_kwt => Terms.Get("Credits/cat_kwt");
        public static string cat_sr_art => Terms.Get("Credits/cat_sr_art");
        public static string sec_product_dev => Terms.Get("Credits/sec_product_dev");
        public static string cat_exec_prod => Terms.Get("Credits/cat_exec_prod");
        public static string cat_sr_uiux => Terms.Get("Credits/cat_sr_uiux");
        public static string cat_assoc_audio => Terms.Get("Credits/cat_assoc_audio");
        public static string cat_sr_music_sup => Terms.Get("Credits/cat_sr_music_sup");
        public static string cat_manager_audio => Terms.Get("Credits/cat_manager_audio");
        public static string cat_vp_creative => Terms.Get("Credits/cat_vp_creative");
        /// <summary>
        /// Take care with cat_marketing_man further down: the same words in another order form
        /// another key, "Credits/cat_marketing_man". Both compile wherever either is meant.
        /// </summary>
        public static string cat_man_marketing => Terms.Get("Credits/cat_man_marketing");
        public static string cat_sr_man_marketing => Terms.Get("Credits/cat_sr_man_marketing");
        public static string cat_dir_marketing => Terms.Get("Credits/cat_dir_marketing");
        public static string cat_vp_marketing => Terms.Get("Credits/cat_vp_marketing");
        public static string sec_brand_rel => Terms.Get("Credits/sec_brand_rel");
        public static string cat_assoc_man_br => Terms.Get("Credits/cat_assoc_man_br");
        public static string cat_sr_man_br => Terms.Get("Credits/cat_sr_man_br");
        public static string cat_dir_br => Terms.Get("Credits/cat_dir_br");
        public static string sec_pr => Terms.Get("Credits/sec_pr");
        public static string cat_special_pr => Terms.Get("Credits/cat_special_pr");
        public static string cat_comms_pr => Terms.Get("Credits/cat_comms_pr");
        public static string cat_sr_man_pr => Terms.Get("Credits/cat_sr_man_pr");
        public static string sec_bus_dev => Terms.Get("Credits/sec_bus_dev");
        public static string cat_dir_bs => Terms.Get("Credits/cat_dir_bs");
        /// <summary>
        /// This differs from cat_vp_bd in its last letter, and both properties exist, so a typing
        /// slip between them goes unnoticed by the compiler.
        /// </summary>
        public static string cat_vp_bs => Terms.Get("Credits/cat_vp_bs");
        public static string cat_creative_dir => Terms.Get("Credits/cat_creative_dir");
        public static string sec_prod_sup => Terms.Get("Credits/sec_prod_sup");
        public static string sec_dir_prod_loc => Terms.Get("Credits/sec_dir_prod_loc");
        public static string sec_pm => Terms.Get("Credits/sec_pm");
        public static string sec_creative_sup => Terms.Get("Credits/sec_creative_sup");
        public static string sec_feat_voices => Terms.Get("Credits/sec_feat_voices");
        public static string sec_special_thanks => Terms.Get("Credits/sec_special_thanks");
        /// <summary>
        /// Despite the name, this is not a constant empty string. It goes through the lookup like
        /// its neighbours, so code should not rely on it having no text.
        /// </summary>
        public static string cat_blank => Terms.Get("Credits/cat_blank");
        public static string sec_cross_prod => Terms.Get("Credits/sec_cross_prod");
        public static string cat_creative => Terms.Get("Credits/cat_creative");
        public static string cat_ux => Terms.Get("Credits/cat_ux");
        public static string cat_it_sup => Terms.Get("Credits/cat_it_sup");
        public static string cat_hr_office => Terms.Get("Credits/cat_hr_office");
        public static string cat_finance => Terms.Get("Credits/cat_finance");
        /// <summary>
        /// Entries near the end continue the mix of sec_ and cat_ names, so a position late in the
        /// class says nothing about where a text appears on screen.
        /// </summary>
        public static string sec_quillamar_lead => Terms.Get("Credits/sec_quillamar_lead");
        public static string cat_marketing_man => Terms.Get("Credits/cat_marketing_man");
        public static string cat_engineering_man => Terms.Get("Credits/cat_engineering_man");
        public static string cat_qa_man => Terms.Get("Credits/cat_qa_man");
        public static string cat_sen_vp => Terms.Get("Credits/cat_sen_vp");
        public static string cat_vp_bd => Terms.Get("Credits/cat_vp_bd");
        public static string cat_dir_prod => Terms.Get("Credits/cat_dir_prod");
        public static string cat_sen_prod => Terms.Get("Credits/cat_sen_prod");
        public static string cat_vo => Terms.Get("Credits/cat_vo");
        public static string cat_voices => Terms.Get("Credits/cat_voices");
        public static string cat_typefaces => Terms.Get("Credits/cat_typefaces");
        /// <summary>
        /// To add a text, put the property in the class named after its category and give Terms.Get
        /// the full key with its hyphens kept. Two keys of one category that differ just in a
        /// hyphen and an underscore would produce the same member name, and the class would not
        /// compile.
        /// </summary>
        public static string cat_libraries => Terms.Get("Credits/cat_libraries");
    }
}
