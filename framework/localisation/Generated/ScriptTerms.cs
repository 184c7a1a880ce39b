// Written by the workbench (term-tables) from the English texts.
namespace Quillamar.Localisation;

/// <summary>The full names of the terms that code asks for.</summary>
public static class ScriptTerms
{
    /// <summary>
    /// A name declared straight in the outer class has no category, so its value is the bare term
    /// with no slash. Code that splits a term at the slash must cope with finding none here. As
    /// these are compile-time constants, the text is copied into each assembly that uses it: after
    /// a value changes, those assemblies must be rebuilt or they keep asking for the old term.
    /// </summary>
    public const string CHILD_FACING_FONT_SELECT = "CHILD_FACING_FONT_SELECT";
    public const string PARENT_FACING_FONT_SELECT = "PARENT_FACING_FONT_SELECT";

    /// <summary>
    /// Each nested class stands for one category, and a value is the class name, a slash, then the
    /// term. Renaming the class alone leaves the values as they were, and changing a value alone
    /// makes it ask for a different term, so class name and prefix have to move together.
    /// </summary>
    public static class UI
    {
        /// <summary>
        /// A hyphen is not legal in a C# identifier, so it becomes an underscore in the constant's
        /// name while the value keeps it: Important-Notice_Label is reached as
        /// Important_Notice_Label. The step can't be undone, since an underscore in the name may
        /// stand for either character. Take the term from the value, never from nameof or
        /// reflection on the member name.
        /// </summary>
        public const string Important_Notice_Label = "UI/Important-Notice_Label";
        /// <summary>
        /// Capitals are part of the term. C# compares strings by exact characters by default, so
        /// "UI/New" and "UI/new" are unequal.
        /// </summary>
        public const string New = "UI/New";
        public const string RemoteNotification_PopUp_UserNotice = "UI/RemoteNotification_PopUp_UserNotice";
        public const string RemoteNotification_PopUp_UserRejected = "UI/RemoteNotification_PopUp_UserRejected";
        public const string Updated = "UI/Updated";
        /// <summary>
        /// This value is also the start of the next two: "UI/app-rating_message" plus "_no" gives
        /// app_rating_message_no. A search by prefix therefore finds three terms, so compare whole
        /// strings when one is meant.
        /// </summary>
        public const string app_rating_message = "UI/app-rating_message";
        public const string app_rating_message_no = "UI/app-rating_message_no";
        public const string app_rating_message_yes = "UI/app-rating_message_yes";
        public const string bug_report_description = "UI/bug_report_description";
        public const string bug_report_fail = "UI/bug_report_fail";
        public const string bug_report_send = "UI/bug_report_send";
        /// <summary>
        /// The value extends bug_report_send, so a StartsWith test for the shorter term matches
        /// this one as well.
        /// </summary>
        public const string bug_report_send_now = "UI/bug_report_send_now";
        public const string bug_report_success = "UI/bug_report_success";
        public const string hour_of_day = "UI/hour_of_day";
        /// <summary>
        /// Two of the three separators are hyphens in the value (learning-screen_PC-reference),
        /// which can't be told from the constant's name.
        /// </summary>
        public const string learning_screen_PC_reference = "UI/learning-screen_PC-reference";
        public const string lets_go_button = "UI/lets-go-button";
        /// <summary>
        /// The ms_error_ stem doesn't settle the category: four such terms are here under UI and
        /// two more are under Messages. Look in both classes before adding another.
        /// </summary>
        public const string ms_error_connection_timeout = "UI/ms_error_connection_timeout";
        public const string ms_error_downloading = "UI/ms_error_downloading";
        public const string ms_error_generic_download = "UI/ms_error_generic_download";
        public const string ms_error_insufficient_disk_space_download = "UI/ms_error_insufficient_disk_space_download";
        /// <summary>
        /// The value is the name of a term, not an address. It has to go through the localisation
        /// lookup before anything can be opened with it.
        /// </summary>
        public const string privacy_policy_link = "UI/privacy-policy_link";
        /// <summary>
        /// The 1a and 1b endings are part of two separate terms. There is no plain splashscreen_1
        /// to fall back on.
        /// </summary>
        public const string splashscreen_1a = "UI/splashscreen_1a";
        public const string splashscreen_1b = "UI/splashscreen_1b";
        public const string start_now_button = "UI/start-now-button";
        public const string terms_of_use_link = "UI/terms-of-use_link";
        /// <summary>
        /// The prefix appears twice on purpose of the naming scheme: upper-case UI is the category
        /// and lower-case ui_ belongs to the term itself. Dropping either one gives a string that
        /// matches no constant here.
        /// </summary>
        public const string ui_bedtime_mode = "UI/ui_bedtime_mode";
        public const string ui_cancel = "UI/ui_cancel";
        /// <summary>
        /// Up to ui_cancel the list runs in character order, capitals first, but this entry breaks
        /// it. Don't count on the constants being sorted, for instance for a binary search over
        /// reflected fields.
        /// </summary>
        public const string ui_available_now = "UI/ui_available_now";
        public const string ui_coming_soon = "UI/ui_coming_soon";
        public const string ui_feature_announced = "UI/ui_feature_announced";
        public const string ui_data_not_found = "UI/ui_data_not_found";
        public const string ui_end = "UI/ui_end";
        public const string ui_exit_prompt = "UI/ui_exit_prompt";
        public const string ui_language = "UI/ui_language";
        public const string ui_loading = "UI/ui_loading";
        public const string ui_maybelater = "UI/ui_maybelater";
        public const string ui_music = "UI/ui_music";
        public const string ui_no = "UI/ui_no";
        public const string ui_ok = "UI/ui_ok";
        /// <summary>
        /// Among the ui_ terms this is the one with a hyphen in its value, ui_play-pack. Building
        /// it from the pattern of its neighbours would give ui_play_pack, a different string.
        /// </summary>
        public const string ui_play_pack = "UI/ui_play-pack";
        public const string ui_save = "UI/ui_save";
        public const string ui_start = "UI/ui_start";
        public const string ui_yes = "UI/ui_yes";
        public const string ui_quick_access_menu_title = "UI/ui_quick_access_menu_title";
        public const string btn_allow_notifications = "UI/btn_allow_notifications";
        public const string btn_open_device_settings = "UI/btn_open_device_settings";
        public const string ui_get = "UI/ui_get";
        public const string ui_vo_selection_label = "UI/ui_vo_selection_label";
    }

    /// <summary>
    /// Neither value here holds a hyphen, so the part after the slash equals the constant's name.
    /// That is a property of these terms and not a rule to rely on, as the UI class shows.
    /// </summary>
    public static class Messages
    {
        public const string ms_error_wifi_warning = "Messages/ms_error_wifi_warning";
        public const string ms_error_choice_not_saved = "Messages/ms_error_choice_not_saved";
    }

    /// <summary>
    /// The pg_ stem repeats the category in short form but doesn't replace it: the full value needs
    /// both, as in "ParentGate/pg_title".
    /// </summary>
    public static class ParentGate
    {
        public const string pg_description = "ParentGate/pg_description";
        public const string pg_fail = "ParentGate/pg_fail";
        public const string pg_safe_information = "ParentGate/pg_safe_information";
        public const string pg_title = "ParentGate/pg_title";
    }

    /// <summary>
    /// Bedtime mode, language and music each have an info label in this category and a separate ui_
    /// term under UI. They are different entries, so changing one text leaves the other alone.
    /// </summary>
    public static class ParentCenter
    {
        public const string Information_title = "ParentCenter/Information_title";
        /// <summary>
        /// CrossPromo has a constant of the same name with a different value. Keep the class name
        /// at the point of use: with "using static" on both classes, the bare name is ambiguous and
        /// doesn't compile.
        /// </summary>
        public const string advertisement_label = "ParentCenter/advertisement_label";
        /// <summary>
        /// The hyphen sits before the last word alone: bedtime_mode_info-label. The language and
        /// music info labels follow the same pattern.
        /// </summary>
        public const string bedtime_mode_info_label = "ParentCenter/bedtime_mode_info-label";
        public const string credits_title = "ParentCenter/credits_title";
        public const string mabbo_playsets_header = "ParentCenter/mabbo_playsets_header";
        public const string family_play_subheader = "ParentCenter/family-play_subheader";
        public const string help_title = "ParentCenter/help_title";
        public const string language_info_label = "ParentCenter/language_info-label";
        /// <summary>
        /// This term is written with underscores throughout, while its report counterpart below has
        /// learning-goal with a hyphen. Putting "report_" in front of this term therefore doesn't
        /// produce the other one.
        /// </summary>
        public const string learning_goal_label = "ParentCenter/learning_goal_label";
        public const string music_info_label = "ParentCenter/music_info-label";
        public const string notifications_alow = "ParentCenter/notifications_alow";
        public const string notifications_hide = "ParentCenter/notifications_hide";
        public const string notifications_new = "ParentCenter/notifications_new";
        public const string notifications_show = "ParentCenter/notifications_show";
        public const string play_tip = "ParentCenter/play_tip";
        public const string report_heading_01 = "ParentCenter/report_heading_01";
        public const string report_intro_text = "ParentCenter/report_intro_text";
        /// <summary>
        /// The value is report_learning-goal_label. It differs from learning_goal_label in the
        /// separator as well as in the prefix, so the two must be referred to separately.
        /// </summary>
        public const string report_learning_goal_label = "ParentCenter/report_learning-goal_label";
        public const string report_time_spent_label = "ParentCenter/report_time-spent_label";
        public const string report_title = "ParentCenter/report_title";
        /// <summary>
        /// This term and the next share the stem report_today-time, hyphen included, and differ in
        /// the ending. Each is a full term with its own text.
        /// </summary>
        public const string report_today_time_label = "ParentCenter/report_today-time_label";
        /// <summary>
        /// The constant holds a term name, not a number of minutes, so it can't be parsed or used
        /// in arithmetic.
        /// </summary>
        public const string report_today_time_minutes = "ParentCenter/report_today-time_minutes";
        public const string settings_title = "ParentCenter/settings_title";
        public const string seasonal_settings_label = "ParentCenter/seasonal_settings_label";
        public const string coming_soon_settings_label = "ParentCenter/coming_soon_settings_label";
    }

    /// <summary>
    /// The underscores in the class name belong to the category. When taking a value apart, split
    /// at the slash and not at an underscore, or PC_Help_Section itself falls to pieces.
    /// </summary>
    public static class PC_Help_Section
    {
        /// <summary>
        /// The number is part of the term, with a single digit and no leading zero, unlike the
        /// two-digit faq numbers below. A composed name must follow the format of its own group:
        /// contact-us_1, but faq_01_q.
        /// </summary>
        public const string contact_us_1 = "PC_Help_Section/contact-us_1";
        public const string contact_us_2 = "PC_Help_Section/contact-us_2";
        public const string contact_us_3 = "PC_Help_Section/contact-us_3";
        public const string contact_us_4 = "PC_Help_Section/contact-us_4";
        /// <summary>
        /// Like its neighbours, this is the name of a term. The number itself is whatever text the
        /// lookup gives for the language in use, so don't dial or format this constant.
        /// </summary>
        public const string support_number = "PC_Help_Section/support_number";
        public const string facebook_link = "PC_Help_Section/facebook_link";
        /// <summary>
        /// Entries are tied together by number, with _q and _a as endings. Pair them by name and
        /// not by position: 01 lists _q first, while 02 lists _a first.
        /// </summary>
        public const string faq_01_q = "PC_Help_Section/faq_01_q";
        public const string faq_01_a = "PC_Help_Section/faq_01_a";
        public const string faq_02_a = "PC_Help_Section/faq_02_a";
        public const string faq_02_q = "PC_Help_Section/faq_02_q";
        public const string faq_03_a = "PC_Help_Section/faq_03_a";
        public const string faq_03_q = "PC_Help_Section/faq_03_q";
        public const string faq_04_a = "PC_Help_Section/faq_04_a";
        public const string faq_04_q = "PC_Help_Section/faq_04_q";
        public const string faq_05_a = "PC_Help_Section/faq_05_a";
        public const string faq_05_q = "PC_Help_Section/faq_05_q";
        /// <summary>
        /// Entry 06 is split by platform on both sides, giving four terms. Code that picks one must
        /// add the same platform ending to the _q and the _a, because plain faq_06_q and faq_06_a
        /// don't exist.
        /// </summary>
        public const string faq_06_a_android = "PC_Help_Section/faq_06_a_android";
        public const string faq_06_a_ios = "PC_Help_Section/faq_06_a_ios";
        public const string faq_06_q_android = "PC_Help_Section/faq_06_q_android";
        public const string faq_06_q_ios = "PC_Help_Section/faq_06_q_ios";
        public const string faq_07_a = "PC_Help_Section/faq_07_a";
        public const string faq_07_q = "PC_Help_Section/faq_07_q";
        /// <summary>
        /// The first a belongs to the entry number 07a and the last one is the ending. This is an
        /// entry of its own, one letter away from faq_07_a, and a loop that counts from 07 to 08
        /// passes over it.
        /// </summary>
        public const string faq_07a_a = "PC_Help_Section/faq_07a_a";
        public const string faq_07a_q = "PC_Help_Section/faq_07a_q";
        public const string faq_08_a = "PC_Help_Section/faq_08_a";
        public const string faq_08_q = "PC_Help_Section/faq_08_q";
        /// <summary>
        /// From here to entry 11 the _a term is split by platform and the _q term is shared. For
        /// entry 09, Android pairs faq_09_q with faq_09_a_android. Adding a platform ending to the
        /// _q as well, as entry 06 needs, would name a term that isn't in this table.
        /// </summary>
        public const string faq_09_a_android = "PC_Help_Section/faq_09_a_android";
        public const string faq_09_a_ios = "PC_Help_Section/faq_09_a_ios";
        public const string faq_09_q = "PC_Help_Section/faq_09_q";
        public const string faq_10_a_android = "PC_Help_Section/faq_10_a_android";
        public const string faq_10_a_ios = "PC_Help_Section/faq_10_a_ios";
        public const string faq_10_q = "PC_Help_Section/faq_10_q";
        public const string faq_11_a_android = "PC_Help_Section/faq_11_a_android";
        public const string faq_11_a_ios = "PC_Help_Section/faq_11_a_ios";
        public const string faq_11_q = "PC_Help_Section/faq_11_q";
        /// <summary>
        /// It shares the faq_ stem but has no number or _q/_a ending, so code that walks the
        /// entries by prefix has to leave it out.
        /// </summary>
        public const string faq_title = "PC_Help_Section/faq_title";
    }

    /// <summary>
    /// No value in this category contains a hyphen, so each one is the class name, a slash and the
    /// constant's own name.
    /// </summary>
    public static class CrossPromo
    {
        public const string advertisement_label = "CrossPromo/advertisement_label";
        /// <summary>
        /// The value is a prefix of more_from_quillamar. The two are separate terms, so match on
        /// the whole string.
        /// </summary>
        public const string more_from = "CrossPromo/more_from";
        public const string more_from_quillamar = "CrossPromo/more_from_quillamar";
        public const string preorder_label = "CrossPromo/preorder_label";
        public const string preregister_label = "CrossPromo/preregister_label";
        public const string sale_label = "CrossPromo/sale_label";
    }

    /// <summary>
    /// This class and the eight after it, up to ShoppingTrip, share four constant names: num_packs,
    /// num_scenes, activity_1_liner and activity_title. They are unrelated static types with no
    /// common interface, so code that handles them alike has to be handed the strings. When adding
    /// a similar category, keep those four names the same.
    /// </summary>
    public static class GardenTreehouse
    {
        /// <summary>
        /// Despite the name, this is a string that names a term, not a count. The same goes for
        /// num_scenes.
        /// </summary>
        public const string num_packs = "GardenTreehouse/num_packs";
        public const string num_scenes = "GardenTreehouse/num_scenes";
        /// <summary>
        /// The value has a hyphen after the digit, activity_1-liner, and it is spelled this way in
        /// each of the nine similar categories. Composing it from a category name therefore works
        /// with "/activity_1-liner" and not with the constant's name.
        /// </summary>
        public const string activity_1_liner = "GardenTreehouse/activity_1-liner";
        public const string activity_title = "GardenTreehouse/activity_title";
        /// <summary>
        /// The codes before _header differ from class to class, so they can't be derived from the
        /// category. Name the constant directly instead of composing the term.
        /// </summary>
        public const string MP_header = "GardenTreehouse/MP_header";
        public const string BAT_header = "GardenTreehouse/BAT_header";
        public const string GS_header = "GardenTreehouse/GS_header";
        public const string BH_header = "GardenTreehouse/BH_header";
    }

    /// <summary>
    /// Besides the four shared names, this category has two playtip terms. BirthdayParty and
    /// CampingAdventure have them too, while the other six similar categories don't, so shared code
    /// must treat them as optional.
    /// </summary>
    public static class BoatTrip
    {
        public const string num_packs = "BoatTrip/num_packs";
        public const string num_scenes = "BoatTrip/num_scenes";
        public const string activity_1_liner = "BoatTrip/activity_1-liner";
        public const string activity_title = "BoatTrip/activity_title";
        public const string activity_playtip_1 = "BoatTrip/activity_playtip_1";
        public const string activity_playtip_2 = "BoatTrip/activity_playtip_2";
        /// <summary>
        /// ShoppingTrip also has an SS_header. The part after the slash is the same in both, so the
        /// category is what tells them apart: never shorten the value to its last part for use as a
        /// dictionary key.
        /// </summary>
        public const string SS_header = "BoatTrip/SS_header";
        /// <summary>
        /// The header codes mix upper and lower case, and SunI, SSI and StarI are distinct terms.
        /// Changing the case of a value before comparing it breaks an exact match.
        /// </summary>
        public const string SunI_header = "BoatTrip/SunI_header";
        public const string SSI_header = "BoatTrip/SSI_header";
        public const string StarI_header = "BoatTrip/StarI_header";
    }

    /// <summary>
    /// It has the same shape as BoatTrip, with the four shared names, two playtips and four
    /// headers. Only the header codes and the category differ.
    /// </summary>
    public static class BirthdayParty
    {
        public const string num_packs = "BirthdayParty/num_packs";
        public const string num_scenes = "BirthdayParty/num_scenes";
        public const string activity_1_liner = "BirthdayParty/activity_1-liner";
        public const string activity_title = "BirthdayParty/activity_title";
        public const string activity_playtip_1 = "BirthdayParty/activity_playtip_1";
        public const string activity_playtip_2 = "BirthdayParty/activity_playtip_2";
        public const string WP_header = "BirthdayParty/WP_header";
        public const string PTP_header = "BirthdayParty/PTP_header";
        public const string CT_header = "BirthdayParty/CT_header";
        public const string BJ_header = "BirthdayParty/BJ_header";
    }

    /// <summary>
    /// There are no playtip terms here. Writing LetsGetReady.activity_playtip_1 fails to compile,
    /// whereas joining "LetsGetReady/" and "activity_playtip_1" at run time compiles and asks for a
    /// term that isn't in this table. That is the gain from using the constants.
    /// </summary>
    public static class LetsGetReady
    {
        public const string num_packs = "LetsGetReady/num_packs";
        public const string num_scenes = "LetsGetReady/num_scenes";
        public const string activity_1_liner = "LetsGetReady/activity_1-liner";
        public const string activity_title = "LetsGetReady/activity_title";
        public const string WW_header = "LetsGetReady/WW_header";
        public const string BB_header = "LetsGetReady/BB_header";
        public const string BT_header = "LetsGetReady/BT_header";
        public const string TTG_header = "LetsGetReady/TTG_header";
    }

    /// <summary>
    /// This category has a single header where the eight similar ones have four, so code must not
    /// assume a fixed number of headers.
    /// </summary>
    public static class ZindlesStagePlay
    {
        public const string num_packs = "ZindlesStagePlay/num_packs";
        public const string num_scenes = "ZindlesStagePlay/num_scenes";
        public const string activity_1_liner = "ZindlesStagePlay/activity_1-liner";
        public const string activity_title = "ZindlesStagePlay/activity_title";
        public const string TQZ_header = "ZindlesStagePlay/TQZ_header";
    }

    /// <summary>
    /// Apart from the category and its header codes, this matches GardenTreehouse: four shared
    /// names, four headers and no playtips.
    /// </summary>
    public static class FoodFun
    {
        public const string num_packs = "FoodFun/num_packs";
        public const string num_scenes = "FoodFun/num_scenes";
        public const string activity_1_liner = "FoodFun/activity_1-liner";
        public const string activity_title = "FoodFun/activity_title";
        public const string GYO_header = "FoodFun/GYO_header";
        public const string MAB_header = "FoodFun/MAB_header";
        public const string PWF_header = "FoodFun/PWF_header";
        public const string KC_header = "FoodFun/KC_header";
    }

    public static class SnowDay
    {
        public const string num_packs = "SnowDay/num_packs";
        public const string num_scenes = "SnowDay/num_scenes";
        public const string activity_1_liner = "SnowDay/activity_1-liner";
        public const string activity_title = "SnowDay/activity_title";
        public const string SAS_header = "SnowDay/SAS_header";
        /// <summary>
        /// SSeq_header and SStamps_header use longer, mixed-case codes. Neither can be cut to its
        /// capitals without changing the term.
        /// </summary>
        public const string SSeq_header = "SnowDay/SSeq_header";
        public const string BAS_header = "SnowDay/BAS_header";
        public const string SStamps_header = "SnowDay/SStamps_header";
    }

    /// <summary>
    /// One of the three similar categories with playtips. A change to how playtips are named has to
    /// be made here, in BoatTrip and in BirthdayParty.
    /// </summary>
    public static class CampingAdventure
    {
        public const string num_packs = "CampingAdventure/num_packs";
        public const string num_scenes = "CampingAdventure/num_scenes";
        public const string activity_1_liner = "CampingAdventure/activity_1-liner";
        public const string activity_title = "CampingAdventure/activity_title";
        public const string activity_playtip_1 = "CampingAdventure/activity_playtip_1";
        public const string activity_playtip_2 = "CampingAdventure/activity_playtip_2";
        public const string SUC_header = "CampingAdventure/SUC_header";
        public const string LRR_header = "CampingAdventure/LRR_header";
        /// <summary>
        /// The middle letter of CfF is lower case in both the name and the value, so CFF_header
        /// would be a different identifier and a different term.
        /// </summary>
        public const string CfF_header = "CampingAdventure/CfF_header";
        public const string SPuppets_header = "CampingAdventure/SPuppets_header";
    }

    public static class ShoppingTrip
    {
        public const string num_packs = "ShoppingTrip/num_packs";
        public const string num_scenes = "ShoppingTrip/num_scenes";
        public const string activity_1_liner = "ShoppingTrip/activity_1-liner";
        public const string activity_title = "ShoppingTrip/activity_title";
        public const string TD_header = "ShoppingTrip/TD_header";
        /// <summary>
        /// Same constant name as BoatTrip.SS_header, but the value is "ShoppingTrip/SS_header".
        /// Mixing up the classes still compiles and quietly gives the other category's text.
        /// </summary>
        public const string SS_header = "ShoppingTrip/SS_header";
        public const string CIO_header = "ShoppingTrip/CIO_header";
        public const string BYOS_header = "ShoppingTrip/BYOS_header";
    }

    /// <summary>
    /// Two sets of terms live here. The first eleven name skills; after them come five groups, each
    /// made of one _label and a run of numbered callouts. The groups differ in length, so the
    /// callout count has to be known for each group.
    /// </summary>
    public static class LearningIcons
    {
        /// <summary>
        /// Separators vary from skill to skill: early-math-skills has hyphens, focus_attention an
        /// underscore, and reasoning_problem-solving one of each. The constant names hide this, so
        /// read the value when matching a term against data from elsewhere.
        /// </summary>
        public const string early_math_skills = "LearningIcons/early-math-skills";
        public const string fine_motor_skills = "LearningIcons/fine-motor-skills";
        public const string focus_attention = "LearningIcons/focus_attention";
        public const string health_safety = "LearningIcons/health_safety";
        public const string imagination_creativity = "LearningIcons/imagination_creativity";
        public const string language_development = "LearningIcons/language-development";
        public const string reasoning_problem_solving = "LearningIcons/reasoning_problem-solving";
        public const string science_nature = "LearningIcons/science_nature";
        public const string self_control = "LearningIcons/self-control";
        public const string social_emotional_skills = "LearningIcons/social_emotional-skills";
        public const string working_memory = "LearningIcons/working-memory";
        public const string emotional_label = "LearningIcons/emotional_label";
        /// <summary>
        /// A callout is the group name, "_callout-" and a two-digit number, as in
        /// emotional_callout-01. Both the hyphen and the leading zero count: emotional_callout-1
        /// and emotional_callout_01 match nothing here. This group runs from 01 to 05.
        /// </summary>
        public const string emotional_callout_01 = "LearningIcons/emotional_callout-01";
        public const string emotional_callout_02 = "LearningIcons/emotional_callout-02";
        public const string emotional_callout_03 = "LearningIcons/emotional_callout-03";
        public const string emotional_callout_04 = "LearningIcons/emotional_callout-04";
        public const string emotional_callout_05 = "LearningIcons/emotional_callout-05";
        /// <summary>
        /// This group has four callouts. A loop fixed at five, which suits the emotional, cognitive
        /// and creative groups, would ask for a social_callout-05 that isn't listed.
        /// </summary>
        public const string social_label = "LearningIcons/social_label";
        public const string social_callout_01 = "LearningIcons/social_callout-01";
        public const string social_callout_02 = "LearningIcons/social_callout-02";
        public const string social_callout_03 = "LearningIcons/social_callout-03";
        public const string social_callout_04 = "LearningIcons/social_callout-04";
        public const string cognitive_label = "LearningIcons/cognitive_label";
        public const string cognitive_callout_01 = "LearningIcons/cognitive_callout-01";
        public const string cognitive_callout_02 = "LearningIcons/cognitive_callout-02";
        public const string cognitive_callout_03 = "LearningIcons/cognitive_callout-03";
        public const string cognitive_callout_04 = "LearningIcons/cognitive_callout-04";
        public const string cognitive_callout_05 = "LearningIcons/cognitive_callout-05";
        public const string creative_label = "LearningIcons/creative_label";
        public const string creative_callout_01 = "LearningIcons/creative_callout-01";
        public const string creative_callout_02 = "LearningIcons/creative_callout-02";
        public const string creative_callout_03 = "LearningIcons/creative_callout-03";
        public const string creative_callout_04 = "LearningIcons/creative_callout-04";
        public const string creative_callout_05 = "LearningIcons/creative_callout-05";
        /// <summary>
        /// The shortest group, with callouts 01 and 02.
        /// </summary>
        public const string physical_label = "LearningIcons/physical_label";
        public const string physical_callout_01 = "LearningIcons/physical_callout-01";
        public const string physical_callout_02 = "LearningIcons/physical_callout-02";
    }

    /// <summary>
    /// The _02 belongs to the category name and is not a counter to be raised. None of the values
    /// here has a hyphen, so each equals the class name, a slash and the constant's name.
    /// </summary>
    public static class App_Overview_02
    {
        public const string app_overview_title = "App_Overview_02/app_overview_title";
        public const string app_overview_section1_h1 = "App_Overview_02/app_overview_section1_h1";
        public const string app_overview_section1_01 = "App_Overview_02/app_overview_section1_01";
        public const string app_overview_section1_02 = "App_Overview_02/app_overview_section1_02";
        public const string app_overview_section1_03 = "App_Overview_02/app_overview_section1_03";
        public const string app_overview_section2_h1 = "App_Overview_02/app_overview_section2_h1";
        public const string app_overview_section2_01 = "App_Overview_02/app_overview_section2_01";
        public const string app_overview_section2_02 = "App_Overview_02/app_overview_section2_02";
        public const string app_overview_section2_03 = "App_Overview_02/app_overview_section2_03";
        public const string app_overview_section2_04 = "App_Overview_02/app_overview_section2_04";
        public const string app_overview_section2_05 = "App_Overview_02/app_overview_section2_05";
        public const string app_overview_section2_06 = "App_Overview_02/app_overview_section2_06";
        /// <summary>
        /// Step 07 exists as 07a and 07b, with no plain 07. Code that counts from 01 to 07 with two
        /// digits finds the first six and misses these two.
        /// </summary>
        public const string app_overview_section2_07a = "App_Overview_02/app_overview_section2_07a";
        public const string app_overview_section2_07b = "App_Overview_02/app_overview_section2_07b";
        /// <summary>
        /// Section 3 is split into 3A, 3B and 3C with upper-case letters, and there is no plain
        /// section3. The heading ending varies too: 3A and 3C use _h2 while 3B uses _h1, so the
        /// heading term can't be composed from the section name alone.
        /// </summary>
        public const string app_overview_section3A_h2 = "App_Overview_02/app_overview_section3A_h2";
        public const string app_overview_section3A_01 = "App_Overview_02/app_overview_section3A_01";
        /// <summary>
        /// The quote and its citation are listed between 01 and 02 and carry no number, so a walk
        /// over the numbered terms of this section skips both.
        /// </summary>
        public const string app_overview_section3A_quote = "App_Overview_02/app_overview_section3A_quote";
        public const string app_overview_section3A_citation = "App_Overview_02/app_overview_section3A_citation";
        public const string app_overview_section3A_02 = "App_Overview_02/app_overview_section3A_02";
        public const string app_overview_section3A_03 = "App_Overview_02/app_overview_section3A_03";
        public const string app_overview_section3B_h1 = "App_Overview_02/app_overview_section3B_h1";
        public const string app_overview_section3B_01 = "App_Overview_02/app_overview_section3B_01";
        public const string app_overview_section3B_02 = "App_Overview_02/app_overview_section3B_02";
        public const string app_overview_section3B_03 = "App_Overview_02/app_overview_section3B_03";
        public const string app_overview_section3B_04 = "App_Overview_02/app_overview_section3B_04";
        public const string app_overview_section3B_05 = "App_Overview_02/app_overview_section3B_05";
        public const string app_overview_section3B_06 = "App_Overview_02/app_overview_section3B_06";
        public const string app_overview_section3C_h2 = "App_Overview_02/app_overview_section3C_h2";
        public const string app_overview_section3C_01 = "App_Overview_02/app_overview_section3C_01";
        /// <summary>
        /// The heading has no letter, while the body terms below it are 5a, 5b and 5d in lower
        /// case, unlike the upper-case letters of section 3. Section numbers go from 3C to 5 and
        /// the letters from b to d, so list the terms by name rather than counting through them.
        /// </summary>
        public const string app_overview_section5_h1 = "App_Overview_02/app_overview_section5_h1";
        public const string app_overview_section5a_01 = "App_Overview_02/app_overview_section5a_01";
        public const string app_overview_section5b_01 = "App_Overview_02/app_overview_section5b_01";
        public const string app_overview_section5d_01 = "App_Overview_02/app_overview_section5d_01";
        public const string app_overview_section6_h1 = "App_Overview_02/app_overview_section6_h1";
        public const string app_overview_section6_01 = "App_Overview_02/app_overview_section6_01";
        public const string app_overview_section6_02 = "App_Overview_02/app_overview_section6_02";
        public const string app_overview_section7_h1 = "App_Overview_02/app_overview_section7_h1";
        /// <summary>
        /// The first step is split into 01a and 01b, and plain numbers follow from 02 to 06. As in
        /// section 2, the split step needs its own handling.
        /// </summary>
        public const string app_overview_section7_01a = "App_Overview_02/app_overview_section7_01a";
        public const string app_overview_section7_01b = "App_Overview_02/app_overview_section7_01b";
        public const string app_overview_section7_02 = "App_Overview_02/app_overview_section7_02";
        public const string app_overview_section7_03 = "App_Overview_02/app_overview_section7_03";
        public const string app_overview_section7_04 = "App_Overview_02/app_overview_section7_04";
        public const string app_overview_section7_05 = "App_Overview_02/app_overview_section7_05";
        public const string app_overview_section7_06 = "App_Overview_02/app_overview_section7_06";
        /// <summary>
        /// The one term in this category without the app_overview_ stem. A filter on that stem
        /// leaves it out.
        /// </summary>
        public const string learning_through_play = "App_Overview_02/learning_through_play";
    }

    /// <summary>
    /// Each term starts with cat_ or sec_. Nothing here records which cat_ goes under which sec_,
    /// and the order of the constants doesn't show it either, so that link has to come from the
    /// code or data that uses them.
    /// </summary>
    public static class Credits
    {
        public const string cat_art = "Credits/cat_art";
        public const string cat_art_2d = "Credits/cat_art_2d";
        public const string cat_art_3d = "Credits/cat_art_3d";
        public const string cat_cco = "Credits/cat_cco";
        public const string cat_ceo = "Credits/cat_ceo";
        public const string cat_cfo = "Credits/cat_cfo";
        public const string cat_concept_liaison = "Credits/cat_concept_liaison";
        public const string cat_cs = "Credits/cat_cs";
        public const string cat_mabbo_design = "Credits/cat_mabbo_design";
        public const string cat_eng = "Credits/cat_eng";
        public const string cat_marketing = "Credits/cat_marketing";
        public const string cat_mgt_learn_design = "Credits/cat_mgt_learn_design";
        /// <summary>
        /// The value is also the start of several others, among them cat_prod_design, cat_prod_mgmt
        /// and cat_producer. Compare the whole term, as a prefix test would lump them together.
        /// </summary>
        public const string cat_prod = "Credits/cat_prod";
        public const string cat_prod_design = "Credits/cat_prod_design";
        public const string cat_prod_mgmt = "Credits/cat_prod_mgmt";
        public const string cat_producer = "Credits/cat_producer";
        public const string cat_proj_mgmt = "Credits/cat_proj_mgmt";
        public const string cat_qa_release = "Credits/cat_qa_release";
        public const string cat_sound_design = "Credits/cat_sound_design";
        public const string cat_sound_design_composition = "Credits/cat_sound_design_composition";
        public const string cat_vid_prod = "Credits/cat_vid_prod";
        public const string sec_concept = "Credits/sec_concept";
        public const string sec_vantro_partners = "Credits/sec_vantro_partners";
        public const string sec_marketing_cs = "Credits/sec_marketing_cs";
        public const string sec_mgmt = "Credits/sec_mgmt";
        public const string sec_production = "Credits/sec_production";
        /// <summary>
        /// Up to here the cat_ terms came first and the sec_ terms after them; from this line on
        /// the two kinds are mixed. Filter on the stem, not on position.
        /// </summary>
        public const string cat_learning = "Credits/cat_learning";
        public const string cat_prod_assoc_producer = "Credits/cat_prod_assoc_producer";
        public const string cat_head_of_studio = "Credits/cat_head_of_studio";
        public const string cat_audio = "Credits/cat_audio";
        public const string cat_financial_controller = "Credits/cat_financial_controller";
        public const string cat_hr = "Credits/cat_hr";
        /// <summary>
        /// The _3 is part of the term and not the end of a series: there is cat_producer, but no
        /// cat_producer_1 or cat_producer_2.
        /// </summary>
        public const string cat_producer_3 = "Credits/cat_producer_3";
        public const string cat_prof_intern = "Credits/cat_prof_intern";
        public const string cat_kwt = "Credits/cat_kwt";
        public const string cat_sr_art = "Credits/cat_sr_art";
        public const string sec_product_dev = "Credits/sec_product_dev";
        public const string cat_exec_prod = "Credits/cat_exec_prod";
        public const string cat_sr_uiux = "Credits/cat_sr_uiux";
        public const string cat_assoc_audio = "Credits/cat_assoc_audio";
        public const string cat_sr_music_sup = "Credits/cat_sr_music_sup";
        public const string cat_manager_audio = "Credits/cat_manager_audio";
        public const string cat_vp_creative = "Credits/cat_vp_creative";
        /// <summary>
        /// Not the same term as cat_marketing_man further down, which has the same words in the
        /// other order. Both compile, so picking the wrong one shows up only in the displayed text.
        /// </summary>
        public const string cat_man_marketing = "Credits/cat_man_marketing";
        public const string cat_sr_man_marketing = "Credits/cat_sr_man_marketing";
        public const string cat_dir_marketing = "Credits/cat_dir_marketing";
        public const string cat_vp_marketing = "Credits/cat_vp_marketing";
        public const string sec_brand_rel = "Credits/sec_brand_rel";
        public const string cat_assoc_man_br = "Credits/cat_assoc_man_br";
        public const string cat_sr_man_br = "Credits/cat_sr_man_br";
        public const string cat_dir_br = "Credits/cat_dir_br";
        public const string sec_pr = "Credits/sec_pr";
        public const string cat_special_pr = "Credits/cat_special_pr";
        public const string cat_comms_pr = "Credits/cat_comms_pr";
        public const string cat_sr_man_pr = "Credits/cat_sr_man_pr";
        public const string sec_bus_dev = "Credits/sec_bus_dev";
        public const string cat_dir_bs = "Credits/cat_dir_bs";
        /// <summary>
        /// One letter separates this from cat_vp_bd below. They are separate terms.
        /// </summary>
        public const string cat_vp_bs = "Credits/cat_vp_bs";
        public const string cat_creative_dir = "Credits/cat_creative_dir";
        public const string sec_prod_sup = "Credits/sec_prod_sup";
        public const string sec_dir_prod_loc = "Credits/sec_dir_prod_loc";
        public const string sec_pm = "Credits/sec_pm";
        public const string sec_creative_sup = "Credits/sec_creative_sup";
        public const string sec_feat_voices = "Credits/sec_feat_voices";
        public const string sec_special_thanks = "Credits/sec_special_thanks";
        /// <summary>
        /// The constant is an ordinary non-empty term name, so a test such as string.IsNullOrEmpty
        /// on it is false. Code that wants to treat this entry specially has to compare with the
        /// constant.
        /// </summary>
        public const string cat_blank = "Credits/cat_blank";
        public const string sec_cross_prod = "Credits/sec_cross_prod";
        public const string cat_creative = "Credits/cat_creative";
        public const string cat_ux = "Credits/cat_ux";
        public const string cat_it_sup = "Credits/cat_it_sup";
        public const string cat_hr_office = "Credits/cat_hr_office";
        public const string cat_finance = "Credits/cat_finance";
        public const string sec_quillamar_lead = "Credits/sec_quillamar_lead";
        public const string cat_marketing_man = "Credits/cat_marketing_man";
        public const string cat_engineering_man = "Credits/cat_engineering_man";
        public const string cat_qa_man = "Credits/cat_qa_man";
        /// <summary>
        /// This term and cat_sen_prod are spelled with sen_, where others such as cat_sr_art use
        /// sr_. A search for one spelling misses the terms with the other.
        /// </summary>
        public const string cat_sen_vp = "Credits/cat_sen_vp";
        public const string cat_vp_bd = "Credits/cat_vp_bd";
        public const string cat_dir_prod = "Credits/cat_dir_prod";
        public const string cat_sen_prod = "Credits/cat_sen_prod";
        /// <summary>
        /// cat_vo, cat_voices and sec_feat_voices are three separate terms, so changing the text of
        /// one leaves the others as they are.
        /// </summary>
        public const string cat_vo = "Credits/cat_vo";
        public const string cat_voices = "Credits/cat_voices";
        public const string cat_typefaces = "Credits/cat_typefaces";
        public const string cat_libraries = "Credits/cat_libraries";
    }
}
