// Written by the workbench (term-tables) from the English texts.
namespace Localization.ScriptLocalisation;

/// <summary>The text of every term, in the language of the moment.</summary>
public static class LocalizationValue
{
    /// <summary>
    /// The one route from the properties in the nested classes to the term store: each of them
    /// calls this with a fixed key. The key goes to Terms.Get as given, with no trimming, prefixing
    /// or caching here, so the answer for an unknown, empty or null key is whatever Terms.Get
    /// decides. Being public, it also serves callers that put a key together at run time, for
    /// example "BoatTrip/" followed by "num_packs", which reads the same term as
    /// BoatTrip.num_packs.
    /// </summary>
    public static string GetLocalization(string key) => Quillamar.Localisation.Terms.Get(key);

    /// <summary>
    /// Holds the terms whose keys have no category in front. Default.app_name asks for "app_name",
    /// not "Default/app_name", whereas in the other nested classes the key starts with the class
    /// name and a slash. Code that builds keys from class and member names must treat this class as
    /// the exception. The unqualified call to GetLocalization works because a nested class sees the
    /// static members of the class around it; moving the class out would break that.
    /// </summary>
    public static class Default
    {
        /// <summary>
        /// The body after the arrow runs at each read, so the term is looked up again each time. A
        /// caller that stores the returned string keeps the text of that moment and has to read the
        /// property again after a change of language. The result is a plain string, so turning it
        /// into a font is up to the reader of the property.
        /// </summary>
        public static string CHILD_FACING_FONT_SELECT => GetLocalization("CHILD_FACING_FONT_SELECT");
        public static string PARENT_FACING_FONT_SELECT => GetLocalization("PARENT_FACING_FONT_SELECT");
        public static string QM_TITLE_FONT_SELECT => GetLocalization("QM_TITLE_FONT_SELECT");
        /// <summary>
        /// Since this is a property and not a const, it can't be used where C# demands a
        /// compile-time constant, such as an attribute argument, a case label or the default value
        /// of a parameter.
        /// </summary>
        public static string app_name => GetLocalization("app_name");
        public static string LearningThroughPlay_Atlas => GetLocalization("LearningThroughPlay_Atlas");
        /// <summary>
        /// The three atlas callouts are numbered 1 to 3 without a leading zero and with an
        /// underscore before the number. The callouts in LearningIcons use a hyphen and two digits
        /// instead, as in "emotional_callout-01", so one key-building routine can't serve both
        /// groups unchanged.
        /// </summary>
        public static string foundational_callout_atlas_1 => GetLocalization("foundational_callout_atlas_1");
        public static string foundational_callout_atlas_2 => GetLocalization("foundational_callout_atlas_2");
        public static string foundational_callout_atlas_3 => GetLocalization("foundational_callout_atlas_3");
        public static string QM_BODY_FONT_SELECT => GetLocalization("QM_BODY_FONT_SELECT");
        public static string SplashScreenLogo => GetLocalization("SplashScreenLogo");
    }

    /// <summary>
    /// Terms of the "UI/" category. Several keys contain hyphens, which a C# identifier can't, so
    /// the property has an underscore in those places. The step can't be undone from the name
    /// alone: an underscore in a name may stand for either character, so take the key from the
    /// string literal and never rebuild it from the property name.
    /// </summary>
    public static class UI
    {
        /// <summary>
        /// Shows both cases in one key: "Important-Notice_Label" has a hyphen first and a real
        /// underscore second, yet both are underscores in the property name. The capitals are
        /// passed on to the lookup exactly as written here.
        /// </summary>
        public static string Important_Notice_Label => GetLocalization("UI/Important-Notice_Label");
        /// <summary>
        /// A legal name because C# tells upper from lower case: new is a keyword, New is not.
        /// </summary>
        public static string New => GetLocalization("UI/New");
        public static string RemoteNotification_PopUp_UserNotice => GetLocalization("UI/RemoteNotification_PopUp_UserNotice");
        public static string RemoteNotification_PopUp_UserRejected => GetLocalization("UI/RemoteNotification_PopUp_UserRejected");
        public static string Updated => GetLocalization("UI/Updated");
        /// <summary>
        /// The message and its two answers are three separate terms with the shared stem
        /// "app-rating_message". The answers don't reuse ui_yes and ui_no, so changing the general
        /// yes and no texts leaves this prompt as it was, and the other way round.
        /// </summary>
        public static string app_rating_message => GetLocalization("UI/app-rating_message");
        public static string app_rating_message_no => GetLocalization("UI/app-rating_message_no");
        public static string app_rating_message_yes => GetLocalization("UI/app-rating_message_yes");
        public static string bug_report_description => GetLocalization("UI/bug_report_description");
        /// <summary>
        /// The success and failure texts of a bug report are independent terms. Nothing here knows
        /// how a report ended; the caller picks bug_report_fail or bug_report_success itself.
        /// </summary>
        public static string bug_report_fail => GetLocalization("UI/bug_report_fail");
        public static string bug_report_send => GetLocalization("UI/bug_report_send");
        public static string bug_report_send_now => GetLocalization("UI/bug_report_send_now");
        public static string bug_report_success => GetLocalization("UI/bug_report_success");
        /// <summary>
        /// Takes no argument, so an hour can't be handed in. The text comes back as the lookup
        /// returned it, and joining it with a number is the caller's work.
        /// </summary>
        public static string hour_of_day => GetLocalization("UI/hour_of_day");
        /// <summary>
        /// Two hyphens and one underscore in the key, "learning-screen_PC-reference", become three
        /// underscores in the name. Turning every underscore of the name back into a hyphen would
        /// therefore give a wrong key, just as leaving them all alone would.
        /// </summary>
        public static string learning_screen_PC_reference => GetLocalization("UI/learning-screen_PC-reference");
        public static string lets_go_button => GetLocalization("UI/lets-go-button");
        /// <summary>
        /// The ms_error_ terms are plain texts with no error code attached. Mapping a failure to
        /// the timeout, download, generic or disk space text happens in the calling code, so a new
        /// kind of error needs a new branch there as well as a new term.
        /// </summary>
        public static string ms_error_connection_timeout => GetLocalization("UI/ms_error_connection_timeout");
        public static string ms_error_downloading => GetLocalization("UI/ms_error_downloading");
        public static string ms_error_generic_download => GetLocalization("UI/ms_error_generic_download");
        public static string ms_error_insufficient_disk_space_download => GetLocalization("UI/ms_error_insufficient_disk_space_download");
        /// <summary>
        /// Returns the text stored under the key as a string, not a Uri. Because it passes through
        /// the same lookup as the labels, its content may differ from one language to the next, and
        /// a caller that wants to open it has to parse it first.
        /// </summary>
        public static string privacy_policy_link => GetLocalization("UI/privacy-policy_link");
        /// <summary>
        /// 1a and 1b are two terms read separately. This class neither joins them nor sets their
        /// order on screen; a caller that shows both must read both.
        /// </summary>
        public static string splashscreen_1a => GetLocalization("UI/splashscreen_1a");
        public static string splashscreen_1b => GetLocalization("UI/splashscreen_1b");
        /// <summary>
        /// A different term from ui_start, with its own key "UI/start-now-button". Swapping one for
        /// the other compiles without complaint but shows another text.
        /// </summary>
        public static string start_now_button => GetLocalization("UI/start-now-button");
        public static string terms_of_use_link => GetLocalization("UI/terms-of-use_link");
        public static string ui_bedtime_mode => GetLocalization("UI/ui_bedtime_mode");
        public static string ui_cancel => GetLocalization("UI/ui_cancel");
        public static string ui_available_now => GetLocalization("UI/ui_available_now");
        public static string ui_coming_soon => GetLocalization("UI/ui_coming_soon");
        public static string ui_feature_announced => GetLocalization("UI/ui_feature_announced");
        public static string ui_data_not_found => GetLocalization("UI/ui_data_not_found");
        public static string ui_end => GetLocalization("UI/ui_end");
        public static string ui_exit_prompt => GetLocalization("UI/ui_exit_prompt");
        public static string ui_language => GetLocalization("UI/ui_language");
        public static string ui_loading => GetLocalization("UI/ui_loading");
        public static string ui_maybelater => GetLocalization("UI/ui_maybelater");
        public static string ui_music => GetLocalization("UI/ui_music");
        public static string ui_no => GetLocalization("UI/ui_no");
        public static string ui_ok => GetLocalization("UI/ui_ok");
        /// <summary>
        /// The only name starting with ui_ whose key has a hyphen, "ui_play-pack". The others
        /// starting with ui_ repeat their name letter for letter after "UI/", so a key guessed by
        /// that pattern goes wrong just here.
        /// </summary>
        public static string ui_play_pack => GetLocalization("UI/ui_play-pack");
        public static string ui_save => GetLocalization("UI/ui_save");
        public static string ui_start => GetLocalization("UI/ui_start");
        public static string ui_yes => GetLocalization("UI/ui_yes");
        public static string ui_quick_access_menu_title => GetLocalization("UI/ui_quick_access_menu_title");
        /// <summary>
        /// Two button texts for notifications, one for allowing them and one for opening the device
        /// settings. Which of them fits depends on a permission state that isn't consulted here, so
        /// the caller has to check it before choosing.
        /// </summary>
        public static string btn_allow_notifications => GetLocalization("UI/btn_allow_notifications");
        public static string btn_open_device_settings => GetLocalization("UI/btn_open_device_settings");
        public static string ui_get => GetLocalization("UI/ui_get");
        public static string ui_vo_selection_label => GetLocalization("UI/ui_vo_selection_label");
        public static string ui_crosspromo_feature => GetLocalization("UI/ui_crosspromo_feature");
    }

    /// <summary>
    /// A category of its own, although its members share the ms_error_ prefix with several in UI.
    /// The part before the slash belongs to the key: "Messages/ms_error_wifi_warning" and
    /// "UI/ms_error_wifi_warning" would be two different terms, so moving a property between the
    /// classes means changing its key as well.
    /// </summary>
    public static class Messages
    {
        public static string ms_error_wifi_warning => GetLocalization("Messages/ms_error_wifi_warning");
        public static string ms_error_choice_not_saved => GetLocalization("Messages/ms_error_choice_not_saved");
    }

    /// <summary>
    /// Texts for the parent gate only. The gate's question, check and result are not handled here;
    /// pg_fail is merely the wording, and reading it has no effect on the gate.
    /// </summary>
    public static class ParentGate
    {
        public static string pg_description => GetLocalization("ParentGate/pg_description");
        public static string pg_fail => GetLocalization("ParentGate/pg_fail");
        public static string pg_safe_information => GetLocalization("ParentGate/pg_safe_information");
        public static string pg_title => GetLocalization("ParentGate/pg_title");
    }

    /// <summary>
    /// Terms of the "ParentCenter/" category. Most names equal their keys, but some keys have
    /// hyphens, so the literal and not the name is the reference when searching the term tables.
    /// </summary>
    public static class ParentCenter
    {
        public static string Information_title => GetLocalization("ParentCenter/Information_title");
        /// <summary>
        /// The same member name is also found in CrossPromo and CrossPromo_OLD. The three have
        /// different category prefixes and are three separate terms, so a new text for one doesn't
        /// reach the others. Keep the class name in front at the place of use, so that a reader can
        /// see which one is meant.
        /// </summary>
        public static string advertisement_label => GetLocalization("ParentCenter/advertisement_label");
        /// <summary>
        /// Here the hyphen stands only before the last word, "bedtime_mode_info-label". The
        /// language and music info labels below follow the same pattern.
        /// </summary>
        public static string bedtime_mode_info_label => GetLocalization("ParentCenter/bedtime_mode_info-label");
        public static string credits_title => GetLocalization("ParentCenter/credits_title");
        public static string mabbo_playsets_header => GetLocalization("ParentCenter/mabbo_playsets_header");
        public static string family_play_subheader => GetLocalization("ParentCenter/family-play_subheader");
        public static string help_title => GetLocalization("ParentCenter/help_title");
        public static string language_info_label => GetLocalization("ParentCenter/language_info-label");
        /// <summary>
        /// Spelled with underscores throughout in the key, unlike report_learning_goal_label
        /// further down, whose key has "learning-goal". They are two terms, and a search for
        /// "learning_goal" finds this key but not the other one.
        /// </summary>
        public static string learning_goal_label => GetLocalization("ParentCenter/learning_goal_label");
        public static string music_info_label => GetLocalization("ParentCenter/music_info-label");
        public static string notifications_alow => GetLocalization("ParentCenter/notifications_alow");
        /// <summary>
        /// The show, hide, new and allow texts are separate terms, and no state is kept here. A
        /// switch between showing and hiding has to pick the right property each time its state
        /// changes.
        /// </summary>
        public static string notifications_hide => GetLocalization("ParentCenter/notifications_hide");
        public static string notifications_new => GetLocalization("ParentCenter/notifications_new");
        public static string notifications_show => GetLocalization("ParentCenter/notifications_show");
        public static string play_tip => GetLocalization("ParentCenter/play_tip");
        public static string report_heading_01 => GetLocalization("ParentCenter/report_heading_01");
        public static string report_intro_text => GetLocalization("ParentCenter/report_intro_text");
        public static string report_learning_goal_label => GetLocalization("ParentCenter/report_learning-goal_label");
        public static string report_time_spent_label => GetLocalization("ParentCenter/report_time-spent_label");
        public static string report_title => GetLocalization("ParentCenter/report_title");
        /// <summary>
        /// Label and minutes text are two terms that share the stem "report_today-time". Neither
        /// contains the measured time: both getters take no argument, so the caller supplies the
        /// number and decides how the pieces are put together.
        /// </summary>
        public static string report_today_time_label => GetLocalization("ParentCenter/report_today-time_label");
        public static string report_today_time_minutes => GetLocalization("ParentCenter/report_today-time_minutes");
        /// <summary>
        /// Section titles and setting labels are read one by one; there is no list of settings to
        /// go through. Adding a setting to the screen therefore takes a new property here and a
        /// line in the code that shows it.
        /// </summary>
        public static string settings_title => GetLocalization("ParentCenter/settings_title");
        public static string seasonal_settings_label => GetLocalization("ParentCenter/seasonal_settings_label");
        public static string coming_soon_settings_label => GetLocalization("ParentCenter/coming_soon_settings_label");
    }

    /// <summary>
    /// Help texts, contact lines and link strings of the "PC_Help_Section/" category. The questions
    /// and answers form pairs only through their names: faq_NN_q goes with faq_NN_a. Nothing in the
    /// code ties them together, so a caller that shows one must ask for the matching other itself.
    /// </summary>
    public static class PC_Help_Section
    {
        /// <summary>
        /// The four contact lines have a hyphen in the key, "contact-us_1" to "contact-us_4". They
        /// are the only keys in this class with one; the remaining names match their keys exactly
        /// after the slash.
        /// </summary>
        public static string contact_us_1 => GetLocalization("PC_Help_Section/contact-us_1");
        public static string contact_us_2 => GetLocalization("PC_Help_Section/contact-us_2");
        public static string contact_us_3 => GetLocalization("PC_Help_Section/contact-us_3");
        public static string contact_us_4 => GetLocalization("PC_Help_Section/contact-us_4");
        /// <summary>
        /// A string, so leading zeros, spaces or a plus sign would survive as stored. As it goes
        /// through the lookup like the other terms, the number can be a different one for each
        /// language.
        /// </summary>
        public static string support_number => GetLocalization("PC_Help_Section/support_number");
        public static string facebook_link => GetLocalization("PC_Help_Section/facebook_link");
        /// <summary>
        /// For entry 01 the question comes before the answer, while from 02 on the answer is listed
        /// first. The order has no effect, because each property carries its own key, but look at
        /// the last letter and not at the position when copying a pair.
        /// </summary>
        public static string faq_01_q => GetLocalization("PC_Help_Section/faq_01_q");
        public static string faq_01_a => GetLocalization("PC_Help_Section/faq_01_a");
        public static string faq_02_a => GetLocalization("PC_Help_Section/faq_02_a");
        public static string faq_02_q => GetLocalization("PC_Help_Section/faq_02_q");
        public static string faq_03_a => GetLocalization("PC_Help_Section/faq_03_a");
        public static string faq_03_q => GetLocalization("PC_Help_Section/faq_03_q");
        public static string faq_04_a => GetLocalization("PC_Help_Section/faq_04_a");
        public static string faq_04_q => GetLocalization("PC_Help_Section/faq_04_q");
        public static string faq_05_a => GetLocalization("PC_Help_Section/faq_05_a");
        public static string faq_05_q => GetLocalization("PC_Help_Section/faq_05_q");
        /// <summary>
        /// Entry 06 is split by platform in both halves, so question and answer must be taken with
        /// the same suffix: faq_06_q_ios belongs with faq_06_a_ios. No platform test is made here;
        /// the caller decides, and there is no plain faq_06_q to fall back on.
        /// </summary>
        public static string faq_06_a_android => GetLocalization("PC_Help_Section/faq_06_a_android");
        public static string faq_06_a_ios => GetLocalization("PC_Help_Section/faq_06_a_ios");
        public static string faq_06_q_android => GetLocalization("PC_Help_Section/faq_06_q_android");
        public static string faq_06_q_ios => GetLocalization("PC_Help_Section/faq_06_q_ios");
        public static string faq_07_a => GetLocalization("PC_Help_Section/faq_07_a");
        public static string faq_07_q => GetLocalization("PC_Help_Section/faq_07_q");
        /// <summary>
        /// 07a is an entry of its own beside 07, with its own question and answer. In the name
        /// faq_07a_a the first a belongs to the entry number and the last one marks the answer.
        /// </summary>
        public static string faq_07a_a => GetLocalization("PC_Help_Section/faq_07a_a");
        public static string faq_07a_q => GetLocalization("PC_Help_Section/faq_07a_q");
        public static string faq_08_a => GetLocalization("PC_Help_Section/faq_08_a");
        public static string faq_08_q => GetLocalization("PC_Help_Section/faq_08_q");
        /// <summary>
        /// Entries 09, 10 and 11 differ by platform only in the answer and share one question. A
        /// caller on Android pairs faq_09_q with faq_09_a_android. Code written for entry 06, which
        /// adds the platform to both halves, would ask for "faq_09_q_android", a key that has no
        /// property here.
        /// </summary>
        public static string faq_09_a_android => GetLocalization("PC_Help_Section/faq_09_a_android");
        public static string faq_09_a_ios => GetLocalization("PC_Help_Section/faq_09_a_ios");
        public static string faq_09_q => GetLocalization("PC_Help_Section/faq_09_q");
        public static string faq_10_a_android => GetLocalization("PC_Help_Section/faq_10_a_android");
        public static string faq_10_a_ios => GetLocalization("PC_Help_Section/faq_10_a_ios");
        public static string faq_10_q => GetLocalization("PC_Help_Section/faq_10_q");
        public static string faq_11_a_android => GetLocalization("PC_Help_Section/faq_11_a_android");
        public static string faq_11_a_ios => GetLocalization("PC_Help_Section/faq_11_a_ios");
        public static string faq_11_q => GetLocalization("PC_Help_Section/faq_11_q");
        public static string faq_title => GetLocalization("PC_Help_Section/faq_title");
        /// <summary>
        /// The social links and the mailing list link are strings from the term tables like any
        /// label. Changing an address means changing the term in the tables, not this class, as
        /// only the key is written here.
        /// </summary>
        public static string instagram_link => GetLocalization("PC_Help_Section/instagram_link");
        public static string mailling_list_link => GetLocalization("PC_Help_Section/mailling_list_link");
        public static string twitter_link => GetLocalization("PC_Help_Section/twitter_link");
        public static string youtube_link => GetLocalization("PC_Help_Section/youtube_link");
    }

    /// <summary>
    /// Names of languages, for example for a list to choose from. Reading one doesn't switch the
    /// language; it only fetches text. The names go through the same lookup as other terms, so the
    /// term tables decide whether a language is shown by its own name or translated.
    /// </summary>
    public static class Languages
    {
        public static string Arabic => GetLocalization("Languages/Arabic");
        /// <summary>
        /// The suffix is part of the key. Chinese_S, Portuguese_BR, Spanish_EU and Spanish_LA have
        /// one, the others don't, so a lookup of "Languages/Spanish" or "Languages/Chinese" would
        /// not match any key used here.
        /// </summary>
        public static string Chinese_S => GetLocalization("Languages/Chinese_S");
        public static string Czech => GetLocalization("Languages/Czech");
        public static string Danish => GetLocalization("Languages/Danish");
        public static string Dutch => GetLocalization("Languages/Dutch");
        public static string English => GetLocalization("Languages/English");
        public static string Finnish => GetLocalization("Languages/Finnish");
        public static string French => GetLocalization("Languages/French");
        public static string German => GetLocalization("Languages/German");
        public static string Greek => GetLocalization("Languages/Greek");
        public static string Hungarian => GetLocalization("Languages/Hungarian");
        public static string Indonesian => GetLocalization("Languages/Indonesian");
        public static string Italian => GetLocalization("Languages/Italian");
        public static string Japanese => GetLocalization("Languages/Japanese");
        public static string Korean => GetLocalization("Languages/Korean");
        public static string Norwegian => GetLocalization("Languages/Norwegian");
        public static string Polish => GetLocalization("Languages/Polish");
        public static string Portuguese_BR => GetLocalization("Languages/Portuguese_BR");
        public static string Romanian => GetLocalization("Languages/Romanian");
        public static string Russian => GetLocalization("Languages/Russian");
        public static string Spanish_EU => GetLocalization("Languages/Spanish_EU");
        public static string Spanish_LA => GetLocalization("Languages/Spanish_LA");
        public static string Swedish => GetLocalization("Languages/Swedish");
        public static string Thai => GetLocalization("Languages/Thai");
        public static string Turkish => GetLocalization("Languages/Turkish");
        public static string Vietnamese => GetLocalization("Languages/Vietnamese");
        /// <summary>
        /// Stands after Vietnamese, outside the alphabetical run of the others. Position carries no
        /// meaning, since each property is read by name, so a list shown to the user needs its own
        /// sorting and must not rely on the order of declaration.
        /// </summary>
        public static string Irish => GetLocalization("Languages/Irish");
    }

    /// <summary>
    /// Labels for promoting other products, in the category "CrossPromo/". Preorder, preregister
    /// and sale are three independent texts; which one applies to a product is decided by the code
    /// that shows it.
    /// </summary>
    public static class CrossPromo
    {
        public static string advertisement_label => GetLocalization("CrossPromo/advertisement_label");
        /// <summary>
        /// more_from and more_from_quillamar are two complete terms. The second isn't put together
        /// from the first plus a name, so a changed wording has to be entered for both.
        /// </summary>
        public static string more_from => GetLocalization("CrossPromo/more_from");
        public static string more_from_quillamar => GetLocalization("CrossPromo/more_from_quillamar");
        public static string preorder_label => GetLocalization("CrossPromo/preorder_label");
        public static string preregister_label => GetLocalization("CrossPromo/preregister_label");
        public static string sale_label => GetLocalization("CrossPromo/sale_label");
    }

    /// <summary>
    /// A separate category with its own prefix "CrossPromo_OLD/". Two of its member names,
    /// advertisement_label and more_from, also exist in CrossPromo but lead to other keys, so
    /// replacing this class by that one changes which terms are read. There is also no
    /// coming_soon_label over there, so such a replacement would not compile everywhere.
    /// </summary>
    public static class CrossPromo_OLD
    {
        public static string advertisement_label => GetLocalization("CrossPromo_OLD/advertisement_label");
        public static string coming_soon_label => GetLocalization("CrossPromo_OLD/coming_soon_label");
        public static string more_from => GetLocalization("CrossPromo_OLD/more_from");
    }

    /// <summary>
    /// First of nine activity classes built alike. All nine have the pack and scene texts, the
    /// one-liner, the title and two play tips; the headers and playset labels vary. Static classes
    /// can't implement an interface or be passed as objects, so code that handles any activity by
    /// name has to build the key, such as "GardenTreehouse/activity_title", and call
    /// GetLocalization.
    /// </summary>
    public static class GardenTreehouse
    {
        /// <summary>
        /// Despite the num_ prefix this is text, not an int. Use it for display; a caller that
        /// needs to count packs has to get the number somewhere else.
        /// </summary>
        public static string num_packs => GetLocalization("GardenTreehouse/num_packs");
        public static string num_scenes => GetLocalization("GardenTreehouse/num_scenes");
        /// <summary>
        /// The hyphen sits between the digit and the word: "activity_1-liner". This holds for all
        /// nine activity classes and is the only place where their names and keys differ, so a key
        /// built at run time must use the hyphen here and underscores elsewhere.
        /// </summary>
        public static string activity_1_liner => GetLocalization("GardenTreehouse/activity_1-liner");
        public static string activity_title => GetLocalization("GardenTreehouse/activity_title");
        public static string activity_playtip_1 => GetLocalization("GardenTreehouse/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("GardenTreehouse/activity_playtip_2");
        /// <summary>
        /// The header names are specific to the activity. Code shared between activities can't
        /// assume that a header found here exists in another class, and has to be given the right
        /// names for each activity.
        /// </summary>
        public static string MP_header => GetLocalization("GardenTreehouse/MP_header");
        public static string BAT_header => GetLocalization("GardenTreehouse/BAT_header");
        public static string GS_header => GetLocalization("GardenTreehouse/GS_header");
        public static string BH_header => GetLocalization("GardenTreehouse/BH_header");
        public static string mabbo_playsets_label_1 => GetLocalization("GardenTreehouse/mabbo_playsets_label_1");
    }

    /// <summary>
    /// Has the same shape as GardenTreehouse, with the prefix "BoatTrip/". When a shared member
    /// such as num_scenes is copied from one activity to another, the prefix in the literal must be
    /// changed too: the compiler doesn't check it, and the property would quietly return the other
    /// activity's text.
    /// </summary>
    public static class BoatTrip
    {
        public static string num_packs => GetLocalization("BoatTrip/num_packs");
        public static string num_scenes => GetLocalization("BoatTrip/num_scenes");
        public static string activity_1_liner => GetLocalization("BoatTrip/activity_1-liner");
        public static string activity_title => GetLocalization("BoatTrip/activity_title");
        public static string activity_playtip_1 => GetLocalization("BoatTrip/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("BoatTrip/activity_playtip_2");
        /// <summary>
        /// ShoppingTrip has an SS_header as well. Only the category tells the two keys apart,
        /// "BoatTrip/SS_header" and "ShoppingTrip/SS_header", so the header name alone is not
        /// enough to identify a term.
        /// </summary>
        public static string SS_header => GetLocalization("BoatTrip/SS_header");
        /// <summary>
        /// SunI_header, SSI_header and StarI_header are close in spelling but are three keys. A
        /// slip between them still compiles and shows a wrong header, so check the literal when
        /// editing.
        /// </summary>
        public static string SunI_header => GetLocalization("BoatTrip/SunI_header");
        public static string SSI_header => GetLocalization("BoatTrip/SSI_header");
        public static string StarI_header => GetLocalization("BoatTrip/StarI_header");
        public static string mabbo_playsets_label_1 => GetLocalization("BoatTrip/mabbo_playsets_label_1");
    }

    /// <summary>
    /// The category "BirthdayParty/" has four headers and one playset label, the same numbers as
    /// GardenTreehouse and BoatTrip, though the header names are its own.
    /// </summary>
    public static class BirthdayParty
    {
        public static string num_packs => GetLocalization("BirthdayParty/num_packs");
        public static string num_scenes => GetLocalization("BirthdayParty/num_scenes");
        public static string activity_1_liner => GetLocalization("BirthdayParty/activity_1-liner");
        public static string activity_title => GetLocalization("BirthdayParty/activity_title");
        public static string activity_playtip_1 => GetLocalization("BirthdayParty/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("BirthdayParty/activity_playtip_2");
        public static string WP_header => GetLocalization("BirthdayParty/WP_header");
        public static string PTP_header => GetLocalization("BirthdayParty/PTP_header");
        public static string CT_header => GetLocalization("BirthdayParty/CT_header");
        public static string BJ_header => GetLocalization("BirthdayParty/BJ_header");
        public static string mabbo_playsets_label_1 => GetLocalization("BirthdayParty/mabbo_playsets_label_1");
    }

    /// <summary>
    /// Of the nine activity classes, this is the one with two playset labels. Code that shows only
    /// mabbo_playsets_label_1 for each activity would leave the second one out here.
    /// </summary>
    public static class LetsGetReady
    {
        public static string num_packs => GetLocalization("LetsGetReady/num_packs");
        public static string num_scenes => GetLocalization("LetsGetReady/num_scenes");
        public static string activity_1_liner => GetLocalization("LetsGetReady/activity_1-liner");
        public static string activity_title => GetLocalization("LetsGetReady/activity_title");
        public static string activity_playtip_1 => GetLocalization("LetsGetReady/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("LetsGetReady/activity_playtip_2");
        public static string WW_header => GetLocalization("LetsGetReady/WW_header");
        public static string BB_header => GetLocalization("LetsGetReady/BB_header");
        public static string BT_header => GetLocalization("LetsGetReady/BT_header");
        public static string TTG_header => GetLocalization("LetsGetReady/TTG_header");
        public static string mabbo_playsets_label_1 => GetLocalization("LetsGetReady/mabbo_playsets_label_1");
        /// <summary>
        /// Exists in this activity alone. A key built as "mabbo_playsets_label_2" for another
        /// category has no property in this file to match it, so the number of labels must be known
        /// for each activity before asking.
        /// </summary>
        public static string mabbo_playsets_label_2 => GetLocalization("LetsGetReady/mabbo_playsets_label_2");
    }

    /// <summary>
    /// The smallest of the activity classes: one header instead of four, and no playset label. A
    /// screen that handles the activities in one way has to allow for both, or it will ask for
    /// "ZindlesStagePlay/mabbo_playsets_label_1", a key that isn't used here.
    /// </summary>
    public static class ZindlesStagePlay
    {
        public static string num_packs => GetLocalization("ZindlesStagePlay/num_packs");
        public static string num_scenes => GetLocalization("ZindlesStagePlay/num_scenes");
        public static string activity_1_liner => GetLocalization("ZindlesStagePlay/activity_1-liner");
        public static string activity_title => GetLocalization("ZindlesStagePlay/activity_title");
        public static string activity_playtip_1 => GetLocalization("ZindlesStagePlay/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("ZindlesStagePlay/activity_playtip_2");
        public static string TQZ_header => GetLocalization("ZindlesStagePlay/TQZ_header");
    }

    /// <summary>
    /// Back to the full shape with four headers and one playset label, under the prefix "FoodFun/".
    /// </summary>
    public static class FoodFun
    {
        public static string num_packs => GetLocalization("FoodFun/num_packs");
        public static string num_scenes => GetLocalization("FoodFun/num_scenes");
        public static string activity_1_liner => GetLocalization("FoodFun/activity_1-liner");
        public static string activity_title => GetLocalization("FoodFun/activity_title");
        public static string activity_playtip_1 => GetLocalization("FoodFun/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("FoodFun/activity_playtip_2");
        public static string GYO_header => GetLocalization("FoodFun/GYO_header");
        public static string MAB_header => GetLocalization("FoodFun/MAB_header");
        public static string PWF_header => GetLocalization("FoodFun/PWF_header");
        public static string KC_header => GetLocalization("FoodFun/KC_header");
        public static string mabbo_playsets_label_1 => GetLocalization("FoodFun/mabbo_playsets_label_1");
    }

    public static class SnowDay
    {
        public static string num_packs => GetLocalization("SnowDay/num_packs");
        public static string num_scenes => GetLocalization("SnowDay/num_scenes");
        public static string activity_1_liner => GetLocalization("SnowDay/activity_1-liner");
        public static string activity_title => GetLocalization("SnowDay/activity_title");
        public static string activity_playtip_1 => GetLocalization("SnowDay/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("SnowDay/activity_playtip_2");
        public static string SAS_header => GetLocalization("SnowDay/SAS_header");
        /// <summary>
        /// SSeq_header and SStamps_header begin with the same two capitals and part only after
        /// them. Both must be written out in full; a shortened "SS_header" is a key of BoatTrip and
        /// ShoppingTrip, not of this category.
        /// </summary>
        public static string SSeq_header => GetLocalization("SnowDay/SSeq_header");
        public static string BAS_header => GetLocalization("SnowDay/BAS_header");
        public static string SStamps_header => GetLocalization("SnowDay/SStamps_header");
        public static string mabbo_playsets_label_1 => GetLocalization("SnowDay/mabbo_playsets_label_1");
    }

    public static class CampingAdventure
    {
        public static string num_packs => GetLocalization("CampingAdventure/num_packs");
        public static string num_scenes => GetLocalization("CampingAdventure/num_scenes");
        public static string activity_1_liner => GetLocalization("CampingAdventure/activity_1-liner");
        public static string activity_title => GetLocalization("CampingAdventure/activity_title");
        public static string activity_playtip_1 => GetLocalization("CampingAdventure/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("CampingAdventure/activity_playtip_2");
        public static string SUC_header => GetLocalization("CampingAdventure/SUC_header");
        public static string LRR_header => GetLocalization("CampingAdventure/LRR_header");
        /// <summary>
        /// The key keeps the lower-case f in the middle, "CfF_header". C# member names are
        /// case-sensitive, and the literal reaches the lookup unchanged, so keep the capitals of
        /// both as they are.
        /// </summary>
        public static string CfF_header => GetLocalization("CampingAdventure/CfF_header");
        public static string SPuppets_header => GetLocalization("CampingAdventure/SPuppets_header");
        public static string mabbo_playsets_label_1 => GetLocalization("CampingAdventure/mabbo_playsets_label_1");
    }

    /// <summary>
    /// Last of the activity classes. A further activity in this pattern needs a new nested class
    /// with the six shared members, each with the new prefix, and an entry wherever the program
    /// lists its activities, since nothing here registers them.
    /// </summary>
    public static class ShoppingTrip
    {
        public static string num_packs => GetLocalization("ShoppingTrip/num_packs");
        public static string num_scenes => GetLocalization("ShoppingTrip/num_scenes");
        public static string activity_1_liner => GetLocalization("ShoppingTrip/activity_1-liner");
        public static string activity_title => GetLocalization("ShoppingTrip/activity_title");
        public static string activity_playtip_1 => GetLocalization("ShoppingTrip/activity_playtip_1");
        public static string activity_playtip_2 => GetLocalization("ShoppingTrip/activity_playtip_2");
        public static string TD_header => GetLocalization("ShoppingTrip/TD_header");
        public static string SS_header => GetLocalization("ShoppingTrip/SS_header");
        public static string CIO_header => GetLocalization("ShoppingTrip/CIO_header");
        public static string BYOS_header => GetLocalization("ShoppingTrip/BYOS_header");
        public static string mabbo_playsets_label_1 => GetLocalization("ShoppingTrip/mabbo_playsets_label_1");
    }

    /// <summary>
    /// Texts about learning areas in two layers: first names of skills, then five groups, each with
    /// a label and numbered callouts. Hyphens and underscores are mixed most heavily here, so the
    /// literals are the only dependable source for the keys.
    /// </summary>
    public static class LearningIcons
    {
        public static string early_math_skills => GetLocalization("LearningIcons/early-math-skills");
        public static string fine_motor_skills => GetLocalization("LearningIcons/fine-motor-skills");
        public static string focus_attention => GetLocalization("LearningIcons/focus_attention");
        public static string health_safety => GetLocalization("LearningIcons/health_safety");
        public static string imagination_creativity => GetLocalization("LearningIcons/imagination_creativity");
        public static string language_development => GetLocalization("LearningIcons/language-development");
        /// <summary>
        /// Both separators in one key: "reasoning_problem-solving" has an underscore after the
        /// first word and a hyphen between the other two. Compare "early-math-skills", with hyphens
        /// only, and "focus_attention", with an underscore only.
        /// </summary>
        public static string reasoning_problem_solving => GetLocalization("LearningIcons/reasoning_problem-solving");
        public static string science_nature => GetLocalization("LearningIcons/science_nature");
        public static string self_control => GetLocalization("LearningIcons/self-control");
        public static string social_emotional_skills => GetLocalization("LearningIcons/social_emotional-skills");
        public static string working_memory => GetLocalization("LearningIcons/working-memory");
        /// <summary>
        /// Starts the pattern of the groups: the label with an underscore, then callouts with a
        /// hyphen and two digits, "emotional_callout-01" to "emotional_callout-05". A key built in
        /// a loop needs the number padded to two places, so 3 becomes "03".
        /// </summary>
        public static string emotional_label => GetLocalization("LearningIcons/emotional_label");
        public static string emotional_callout_01 => GetLocalization("LearningIcons/emotional_callout-01");
        public static string emotional_callout_02 => GetLocalization("LearningIcons/emotional_callout-02");
        public static string emotional_callout_03 => GetLocalization("LearningIcons/emotional_callout-03");
        public static string emotional_callout_04 => GetLocalization("LearningIcons/emotional_callout-04");
        public static string emotional_callout_05 => GetLocalization("LearningIcons/emotional_callout-05");
        /// <summary>
        /// This group ends at callout 04, while emotional, cognitive and creative go up to 05. A
        /// loop with a fixed end of 5 would ask for "social_callout-05", for which there is no
        /// property.
        /// </summary>
        public static string social_label => GetLocalization("LearningIcons/social_label");
        public static string social_callout_01 => GetLocalization("LearningIcons/social_callout-01");
        public static string social_callout_02 => GetLocalization("LearningIcons/social_callout-02");
        public static string social_callout_03 => GetLocalization("LearningIcons/social_callout-03");
        public static string social_callout_04 => GetLocalization("LearningIcons/social_callout-04");
        public static string cognitive_label => GetLocalization("LearningIcons/cognitive_label");
        public static string cognitive_callout_01 => GetLocalization("LearningIcons/cognitive_callout-01");
        public static string cognitive_callout_02 => GetLocalization("LearningIcons/cognitive_callout-02");
        public static string cognitive_callout_03 => GetLocalization("LearningIcons/cognitive_callout-03");
        public static string cognitive_callout_04 => GetLocalization("LearningIcons/cognitive_callout-04");
        public static string cognitive_callout_05 => GetLocalization("LearningIcons/cognitive_callout-05");
        public static string creative_label => GetLocalization("LearningIcons/creative_label");
        public static string creative_callout_01 => GetLocalization("LearningIcons/creative_callout-01");
        public static string creative_callout_02 => GetLocalization("LearningIcons/creative_callout-02");
        public static string creative_callout_03 => GetLocalization("LearningIcons/creative_callout-03");
        public static string creative_callout_04 => GetLocalization("LearningIcons/creative_callout-04");
        public static string creative_callout_05 => GetLocalization("LearningIcons/creative_callout-05");
        /// <summary>
        /// The shortest group, with two callouts. Together the groups have 5, 4, 5, 5 and 2, so the
        /// count has to be kept for each group and can't be shared.
        /// </summary>
        public static string physical_label => GetLocalization("LearningIcons/physical_label");
        public static string physical_callout_01 => GetLocalization("LearningIcons/physical_callout-01");
        public static string physical_callout_02 => GetLocalization("LearningIcons/physical_callout-02");
    }

    /// <summary>
    /// Short labels in two families, marked by iq_ and eq_ in both name and key. The keys have no
    /// hyphens, so here the name after the prefix "LearningLabels/" is exactly the key. Nothing
    /// links a label to an activity or to a group in LearningIcons; that assignment lies with the
    /// callers.
    /// </summary>
    public static class LearningLabels
    {
        public static string iq_observe_imitate => GetLocalization("LearningLabels/iq_observe_imitate");
        public static string iq_spatial_awareness => GetLocalization("LearningLabels/iq_spatial_awareness");
        /// <summary>
        /// Not the same term as LearningIcons.reasoning_problem_solving, which has another category
        /// and another key. A change to the wording of one leaves the other alone.
        /// </summary>
        public static string iq_problem_solving => GetLocalization("LearningLabels/iq_problem_solving");
        public static string iq_match_sort => GetLocalization("LearningLabels/iq_match_sort");
        public static string iq_learn_counting => GetLocalization("LearningLabels/iq_learn_counting");
        public static string iq_learn_compare => GetLocalization("LearningLabels/iq_learn_compare");
        public static string iq_learn_predict => GetLocalization("LearningLabels/iq_learn_predict");
        public static string iq_develop_initiative => GetLocalization("LearningLabels/iq_develop_initiative");
        public static string iq_play_out_memories => GetLocalization("LearningLabels/iq_play_out_memories");
        public static string iq_play_out_routines => GetLocalization("LearningLabels/iq_play_out_routines");
        public static string iq_coordinate_hand_eye => GetLocalization("LearningLabels/iq_coordinate_hand_eye");
        public static string iq_train_motor_skills => GetLocalization("LearningLabels/iq_train_motor_skills");
        public static string iq_play_out_stories => GetLocalization("LearningLabels/iq_play_out_stories");
        public static string iq_learn_to_recreate => GetLocalization("LearningLabels/iq_learn_to_recreate");
        public static string iq_foster_curiosity => GetLocalization("LearningLabels/iq_foster_curiosity");
        public static string iq_logical_thinking => GetLocalization("LearningLabels/iq_logical_thinking");
        public static string iq_creative_solutions => GetLocalization("LearningLabels/iq_creative_solutions");
        public static string iq_solve_challenges => GetLocalization("LearningLabels/iq_solve_challenges");
        public static string iq_exploration => GetLocalization("LearningLabels/iq_exploration");
        /// <summary>
        /// The eq_ family starts here. The prefix is part of the key, so a label moved from one
        /// family to the other becomes a new key, and both the property and its literal have to
        /// change along with the term table.
        /// </summary>
        public static string eq_understand_feelings => GetLocalization("LearningLabels/eq_understand_feelings");
        public static string eq_manage_emotions => GetLocalization("LearningLabels/eq_manage_emotions");
        public static string eq_build_confidence => GetLocalization("LearningLabels/eq_build_confidence");
        public static string eq_keep_trying => GetLocalization("LearningLabels/eq_keep_trying");
        public static string eq_learn_to_focus => GetLocalization("LearningLabels/eq_learn_to_focus");
        public static string eq_learn_turns => GetLocalization("LearningLabels/eq_learn_turns");
        public static string eq_learn_compromise => GetLocalization("LearningLabels/eq_learn_compromise");
        public static string eq_care_nature => GetLocalization("LearningLabels/eq_care_nature");
        public static string eq_care_others => GetLocalization("LearningLabels/eq_care_others");
        public static string eq_build_relations => GetLocalization("LearningLabels/eq_build_relations");
        /// <summary>
        /// The full key "eq_practice" is also the beginning of "eq_practice_teamwork". Search and
        /// replace on the shorter one would damage the longer, so match the whole literal including
        /// its closing quote.
        /// </summary>
        public static string eq_practice => GetLocalization("LearningLabels/eq_practice");
        public static string eq_practice_teamwork => GetLocalization("LearningLabels/eq_practice_teamwork");
        public static string eq_expressing_yourself => GetLocalization("LearningLabels/eq_expressing_yourself");
        public static string eq_learn_patience => GetLocalization("LearningLabels/eq_learn_patience");
        public static string eq_play_together => GetLocalization("LearningLabels/eq_play_together");
        public static string eq_independence => GetLocalization("LearningLabels/eq_independence");
    }

    /// <summary>
    /// Texts of an app overview, told apart by section number, then by heading (h1, h2) or
    /// paragraph number. The numbering is irregular: it goes 1, 2, 3A, 3B, 3C, 5, 6, 7, and some
    /// paragraphs are split by letters. A page is therefore built by naming the properties, not by
    /// counting through the sections.
    /// </summary>
    public static class App_Overview_02
    {
        public static string app_overview_title => GetLocalization("App_Overview_02/app_overview_title");
        public static string app_overview_section1_h1 => GetLocalization("App_Overview_02/app_overview_section1_h1");
        public static string app_overview_section1_01 => GetLocalization("App_Overview_02/app_overview_section1_01");
        public static string app_overview_section1_02 => GetLocalization("App_Overview_02/app_overview_section1_02");
        public static string app_overview_section1_03 => GetLocalization("App_Overview_02/app_overview_section1_03");
        public static string app_overview_section2_h1 => GetLocalization("App_Overview_02/app_overview_section2_h1");
        public static string app_overview_section2_01 => GetLocalization("App_Overview_02/app_overview_section2_01");
        public static string app_overview_section2_02 => GetLocalization("App_Overview_02/app_overview_section2_02");
        public static string app_overview_section2_03 => GetLocalization("App_Overview_02/app_overview_section2_03");
        public static string app_overview_section2_04 => GetLocalization("App_Overview_02/app_overview_section2_04");
        public static string app_overview_section2_05 => GetLocalization("App_Overview_02/app_overview_section2_05");
        public static string app_overview_section2_06 => GetLocalization("App_Overview_02/app_overview_section2_06");
        /// <summary>
        /// 07a and 07b are two terms under one paragraph number. A key built from the number alone,
        /// "app_overview_section2_07", matches neither of them.
        /// </summary>
        public static string app_overview_section2_07a => GetLocalization("App_Overview_02/app_overview_section2_07a");
        public static string app_overview_section2_07b => GetLocalization("App_Overview_02/app_overview_section2_07b");
        /// <summary>
        /// The suffix differs within section 3: 3A and 3C have an h2 heading, 3B an h1. It is part
        /// of the key, so asking for "app_overview_section3A_h1" would look for another term.
        /// </summary>
        public static string app_overview_section3A_h2 => GetLocalization("App_Overview_02/app_overview_section3A_h2");
        public static string app_overview_section3A_01 => GetLocalization("App_Overview_02/app_overview_section3A_01");
        /// <summary>
        /// Quote and citation are two terms listed between paragraphs 01 and 02 of section 3A. They
        /// have no number that fixes their place, so the caller has to put them there, and should
        /// show them together, since the citation makes no sense by itself.
        /// </summary>
        public static string app_overview_section3A_quote => GetLocalization("App_Overview_02/app_overview_section3A_quote");
        public static string app_overview_section3A_citation => GetLocalization("App_Overview_02/app_overview_section3A_citation");
        public static string app_overview_section3A_02 => GetLocalization("App_Overview_02/app_overview_section3A_02");
        public static string app_overview_section3A_03 => GetLocalization("App_Overview_02/app_overview_section3A_03");
        public static string app_overview_section3B_h1 => GetLocalization("App_Overview_02/app_overview_section3B_h1");
        public static string app_overview_section3B_01 => GetLocalization("App_Overview_02/app_overview_section3B_01");
        public static string app_overview_section3B_02 => GetLocalization("App_Overview_02/app_overview_section3B_02");
        public static string app_overview_section3B_03 => GetLocalization("App_Overview_02/app_overview_section3B_03");
        public static string app_overview_section3B_04 => GetLocalization("App_Overview_02/app_overview_section3B_04");
        public static string app_overview_section3B_05 => GetLocalization("App_Overview_02/app_overview_section3B_05");
        public static string app_overview_section3B_06 => GetLocalization("App_Overview_02/app_overview_section3B_06");
        public static string app_overview_section3C_h2 => GetLocalization("App_Overview_02/app_overview_section3C_h2");
        public static string app_overview_section3C_01 => GetLocalization("App_Overview_02/app_overview_section3C_01");
        public static string app_overview_section5_h1 => GetLocalization("App_Overview_02/app_overview_section5_h1");
        /// <summary>
        /// The heading above is keyed "section5", while the paragraphs are keyed "section5a",
        /// "section5b" and "section5d", each with paragraph number 01. Heading and paragraphs thus
        /// don't share one stem, and stepping through the letters would stumble at c.
        /// </summary>
        public static string app_overview_section5a_01 => GetLocalization("App_Overview_02/app_overview_section5a_01");
        public static string app_overview_section5b_01 => GetLocalization("App_Overview_02/app_overview_section5b_01");
        public static string app_overview_section5d_01 => GetLocalization("App_Overview_02/app_overview_section5d_01");
        public static string app_overview_section6_h1 => GetLocalization("App_Overview_02/app_overview_section6_h1");
        public static string app_overview_section6_01 => GetLocalization("App_Overview_02/app_overview_section6_01");
        public static string app_overview_section6_02 => GetLocalization("App_Overview_02/app_overview_section6_02");
        public static string app_overview_section7_h1 => GetLocalization("App_Overview_02/app_overview_section7_h1");
        /// <summary>
        /// As in section 2, one paragraph is split in two, 01a and 01b, and the numbering then goes
        /// on at 02.
        /// </summary>
        public static string app_overview_section7_01a => GetLocalization("App_Overview_02/app_overview_section7_01a");
        public static string app_overview_section7_01b => GetLocalization("App_Overview_02/app_overview_section7_01b");
        public static string app_overview_section7_02 => GetLocalization("App_Overview_02/app_overview_section7_02");
        public static string app_overview_section7_03 => GetLocalization("App_Overview_02/app_overview_section7_03");
        public static string app_overview_section7_04 => GetLocalization("App_Overview_02/app_overview_section7_04");
        public static string app_overview_section7_05 => GetLocalization("App_Overview_02/app_overview_section7_05");
        public static string app_overview_section7_06 => GetLocalization("App_Overview_02/app_overview_section7_06");
        /// <summary>
        /// The one name in this class without the app_overview_ prefix. It is also a different term
        /// from Default.LearningThroughPlay_Atlas, whose key has other spelling and no category.
        /// </summary>
        public static string learning_through_play => GetLocalization("App_Overview_02/learning_through_play");
    }

    /// <summary>
    /// A second set of overview texts beside App_Overview_02, with its own category. Here the
    /// numbering is regular: sections 1 to 7, each with one h1 and body texts counted from 1
    /// without leading zeros. The bodies number 2, 4, 5, 1, 3, 2 and 7, so a key such as
    /// "ao_section3_body_5" can be built, provided the count for each section is known.
    /// </summary>
    public static class App_Overview_2024
    {
        /// <summary>
        /// The title keeps the long app_overview_ prefix, while the rest of the class uses ao_.
        /// App_Overview_02 has a member of the same name, so a caller that changes from one set to
        /// the other must change the class for the title too, or the heading and the text come from
        /// different sets.
        /// </summary>
        public static string app_overview_title => GetLocalization("App_Overview_2024/app_overview_title");
        public static string ao_section1_h1 => GetLocalization("App_Overview_2024/ao_section1_h1");
        public static string ao_section1_body_1 => GetLocalization("App_Overview_2024/ao_section1_body_1");
        public static string ao_section1_body_2 => GetLocalization("App_Overview_2024/ao_section1_body_2");
        public static string ao_section2_h1 => GetLocalization("App_Overview_2024/ao_section2_h1");
        public static string ao_section2_body_1 => GetLocalization("App_Overview_2024/ao_section2_body_1");
        public static string ao_section2_body_2 => GetLocalization("App_Overview_2024/ao_section2_body_2");
        public static string ao_section2_body_3 => GetLocalization("App_Overview_2024/ao_section2_body_3");
        public static string ao_section2_body_4 => GetLocalization("App_Overview_2024/ao_section2_body_4");
        public static string ao_section3_h1 => GetLocalization("App_Overview_2024/ao_section3_h1");
        public static string ao_section3_body_1 => GetLocalization("App_Overview_2024/ao_section3_body_1");
        public static string ao_section3_body_2 => GetLocalization("App_Overview_2024/ao_section3_body_2");
        public static string ao_section3_body_3 => GetLocalization("App_Overview_2024/ao_section3_body_3");
        public static string ao_section3_body_4 => GetLocalization("App_Overview_2024/ao_section3_body_4");
        public static string ao_section3_body_5 => GetLocalization("App_Overview_2024/ao_section3_body_5");
        public static string ao_section4_h1 => GetLocalization("App_Overview_2024/ao_section4_h1");
        /// <summary>
        /// The only body in section 4. It still has the number 1, so the same key pattern works for
        /// it as for the longer sections.
        /// </summary>
        public static string ao_section4_body_1 => GetLocalization("App_Overview_2024/ao_section4_body_1");
        public static string ao_section5_h1 => GetLocalization("App_Overview_2024/ao_section5_h1");
        public static string ao_section5_body_1 => GetLocalization("App_Overview_2024/ao_section5_body_1");
        public static string ao_section5_body_2 => GetLocalization("App_Overview_2024/ao_section5_body_2");
        public static string ao_section5_body_3 => GetLocalization("App_Overview_2024/ao_section5_body_3");
        public static string ao_section6_h1 => GetLocalization("App_Overview_2024/ao_section6_h1");
        public static string ao_section6_body_1 => GetLocalization("App_Overview_2024/ao_section6_body_1");
        public static string ao_section6_body_2 => GetLocalization("App_Overview_2024/ao_section6_body_2");
        public static string ao_section7_h1 => GetLocalization("App_Overview_2024/ao_section7_h1");
        public static string ao_section7_body_1 => GetLocalization("App_Overview_2024/ao_section7_body_1");
        public static string ao_section7_body_2 => GetLocalization("App_Overview_2024/ao_section7_body_2");
        public static string ao_section7_body_3 => GetLocalization("App_Overview_2024/ao_section7_body_3");
        public static string ao_section7_body_4 => GetLocalization("App_Overview_2024/ao_section7_body_4");
        public static string ao_section7_body_5 => GetLocalization("App_Overview_2024/ao_section7_body_5");
        public static string ao_section7_body_6 => GetLocalization("App_Overview_2024/ao_section7_body_6");
        /// <summary>
        /// Last body of section 7, which has the most of them. A loop that runs to 7 in every
        /// section would go past the end in all the others, for instance asking for
        /// "ao_section4_body_2".
        /// </summary>
        public static string ao_section7_body_7 => GetLocalization("App_Overview_2024/ao_section7_body_7");
    }

    /// <summary>
    /// Headings for the credits, marked cat_ or sec_ in both name and key. People's names aren't
    /// among these terms, and neither is the layout: the order of declaration doesn't put the cat_
    /// terms under their sec_ terms, so which belongs where is settled by the code or data that
    /// builds the credits page.
    /// </summary>
    public static class Credits
    {
        /// <summary>
        /// A term in its own right and not a stem for cat_art_2d and cat_art_3d below. All three
        /// can appear together, and a prefix search for "cat_art" finds them all.
        /// </summary>
        public static string cat_art => GetLocalization("Credits/cat_art");
        public static string cat_art_2d => GetLocalization("Credits/cat_art_2d");
        public static string cat_art_3d => GetLocalization("Credits/cat_art_3d");
        public static string cat_cco => GetLocalization("Credits/cat_cco");
        public static string cat_ceo => GetLocalization("Credits/cat_ceo");
        public static string cat_cfo => GetLocalization("Credits/cat_cfo");
        public static string cat_concept_liaison => GetLocalization("Credits/cat_concept_liaison");
        public static string cat_cs => GetLocalization("Credits/cat_cs");
        public static string cat_mabbo_design => GetLocalization("Credits/cat_mabbo_design");
        public static string cat_eng => GetLocalization("Credits/cat_eng");
        public static string cat_marketing => GetLocalization("Credits/cat_marketing");
        public static string cat_mgt_learn_design => GetLocalization("Credits/cat_mgt_learn_design");
        public static string cat_prod => GetLocalization("Credits/cat_prod");
        public static string cat_prod_design => GetLocalization("Credits/cat_prod_design");
        public static string cat_prod_mgmt => GetLocalization("Credits/cat_prod_mgmt");
        public static string cat_producer => GetLocalization("Credits/cat_producer");
        public static string cat_proj_mgmt => GetLocalization("Credits/cat_proj_mgmt");
        public static string cat_qa_release => GetLocalization("Credits/cat_qa_release");
        /// <summary>
        /// cat_sound_design and cat_sound_design_composition are alternatives with separate texts.
        /// The longer one isn't made by adding to the shorter, so a change in wording may be needed
        /// in both.
        /// </summary>
        public static string cat_sound_design => GetLocalization("Credits/cat_sound_design");
        public static string cat_sound_design_composition => GetLocalization("Credits/cat_sound_design_composition");
        public static string cat_vid_prod => GetLocalization("Credits/cat_vid_prod");
        /// <summary>
        /// The first sec_ names come after a run of cat_ names, and from here on the two kinds are
        /// mixed. Filter by prefix and not by position when only one kind is wanted.
        /// </summary>
        public static string sec_concept => GetLocalization("Credits/sec_concept");
        public static string sec_vantro_partners => GetLocalization("Credits/sec_vantro_partners");
        public static string sec_marketing_cs => GetLocalization("Credits/sec_marketing_cs");
        public static string sec_mgmt => GetLocalization("Credits/sec_mgmt");
        public static string sec_production => GetLocalization("Credits/sec_production");
        public static string cat_learning => GetLocalization("Credits/cat_learning");
        public static string cat_prod_assoc_producer => GetLocalization("Credits/cat_prod_assoc_producer");
        public static string cat_head_of_studio => GetLocalization("Credits/cat_head_of_studio");
        public static string cat_audio => GetLocalization("Credits/cat_audio");
        public static string cat_financial_controller => GetLocalization("Credits/cat_financial_controller");
        public static string cat_hr => GetLocalization("Credits/cat_hr");
        /// <summary>
        /// The 3 belongs to the key and isn't an index. The class goes from cat_producer directly
        /// to cat_producer_3, so counting upwards from 1 would ask for keys that have no property
        /// here.
        /// </summary>
        public static string cat_producer_3 => GetLocalization("Credits/cat_producer_3");
        public static string cat_prof_intern => GetLocalization("Credits/cat_prof_intern");
        public static string cat_kwt => GetLocalization("Credits/cat_kwt");
        public static string cat_sr_art => GetLocalization("Credits/cat_sr_art");
        public static string sec_product_dev => GetLocalization("Credits/sec_product_dev");
        public static string cat_exec_prod => GetLocalization("Credits/cat_exec_prod");
        public static string cat_sr_uiux => GetLocalization("Credits/cat_sr_uiux");
        public static string cat_assoc_audio => GetLocalization("Credits/cat_assoc_audio");
        public static string cat_sr_music_sup => GetLocalization("Credits/cat_sr_music_sup");
        public static string cat_manager_audio => GetLocalization("Credits/cat_manager_audio");
        public static string cat_vp_creative => GetLocalization("Credits/cat_vp_creative");
        /// <summary>
        /// Easily confused with cat_marketing_man further down: the same parts in another order,
        /// and two different keys. Both compile in either place, so only the displayed text would
        /// show a mix-up.
        /// </summary>
        public static string cat_man_marketing => GetLocalization("Credits/cat_man_marketing");
        public static string cat_sr_man_marketing => GetLocalization("Credits/cat_sr_man_marketing");
        public static string cat_dir_marketing => GetLocalization("Credits/cat_dir_marketing");
        public static string cat_vp_marketing => GetLocalization("Credits/cat_vp_marketing");
        public static string sec_brand_rel => GetLocalization("Credits/sec_brand_rel");
        public static string cat_assoc_man_br => GetLocalization("Credits/cat_assoc_man_br");
        public static string cat_sr_man_br => GetLocalization("Credits/cat_sr_man_br");
        public static string cat_dir_br => GetLocalization("Credits/cat_dir_br");
        public static string sec_pr => GetLocalization("Credits/sec_pr");
        public static string cat_special_pr => GetLocalization("Credits/cat_special_pr");
        public static string cat_comms_pr => GetLocalization("Credits/cat_comms_pr");
        public static string cat_sr_man_pr => GetLocalization("Credits/cat_sr_man_pr");
        public static string sec_bus_dev => GetLocalization("Credits/sec_bus_dev");
        public static string cat_dir_bs => GetLocalization("Credits/cat_dir_bs");
        /// <summary>
        /// Differs from cat_vp_bd, further down, by its last letter alone. They are separate terms,
        /// so compare name and literal to the end when editing either.
        /// </summary>
        public static string cat_vp_bs => GetLocalization("Credits/cat_vp_bs");
        public static string cat_creative_dir => GetLocalization("Credits/cat_creative_dir");
        public static string sec_prod_sup => GetLocalization("Credits/sec_prod_sup");
        /// <summary>
        /// Carries the sec_ prefix although its stem resembles cat_dir_prod. Code that styles an
        /// entry by prefix will treat this one as a section.
        /// </summary>
        public static string sec_dir_prod_loc => GetLocalization("Credits/sec_dir_prod_loc");
        public static string sec_pm => GetLocalization("Credits/sec_pm");
        public static string sec_creative_sup => GetLocalization("Credits/sec_creative_sup");
        public static string sec_feat_voices => GetLocalization("Credits/sec_feat_voices");
        public static string sec_special_thanks => GetLocalization("Credits/sec_special_thanks");
        /// <summary>
        /// Looked up like the other terms, so what appears is decided by the term table and not by
        /// this property. A caller that needs a guaranteed empty heading should use a literal of
        /// its own instead of counting on this one.
        /// </summary>
        public static string cat_blank => GetLocalization("Credits/cat_blank");
        public static string sec_cross_prod => GetLocalization("Credits/sec_cross_prod");
        public static string cat_creative => GetLocalization("Credits/cat_creative");
        public static string cat_ux => GetLocalization("Credits/cat_ux");
        public static string cat_it_sup => GetLocalization("Credits/cat_it_sup");
        public static string cat_hr_office => GetLocalization("Credits/cat_hr_office");
        public static string cat_finance => GetLocalization("Credits/cat_finance");
        public static string sec_quillamar_lead => GetLocalization("Credits/sec_quillamar_lead");
        public static string cat_marketing_man => GetLocalization("Credits/cat_marketing_man");
        public static string cat_engineering_man => GetLocalization("Credits/cat_engineering_man");
        public static string cat_qa_man => GetLocalization("Credits/cat_qa_man");
        public static string cat_sen_vp => GetLocalization("Credits/cat_sen_vp");
        public static string cat_vp_bd => GetLocalization("Credits/cat_vp_bd");
        public static string cat_dir_prod => GetLocalization("Credits/cat_dir_prod");
        public static string cat_sen_prod => GetLocalization("Credits/cat_sen_prod");
        public static string cat_vo => GetLocalization("Credits/cat_vo");
        /// <summary>
        /// Stands beside cat_vo and sec_feat_voices as a third separate key. When a wording about
        /// voices changes, check each of the three, as none of them is derived from another.
        /// </summary>
        public static string cat_voices => GetLocalization("Credits/cat_voices");
        public static string cat_typefaces => GetLocalization("Credits/cat_typefaces");
        public static string cat_libraries => GetLocalization("Credits/cat_libraries");
    }
}
