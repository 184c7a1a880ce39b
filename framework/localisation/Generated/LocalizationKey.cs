// Written by the workbench (term-tables) from the English texts.
namespace Localization.ScriptLocalisation;

/// <summary>The full name of every term.</summary>
public static class LocalizationKey
{
    /// <summary>
    /// The one group whose name is missing from its texts: app_name gives "app_name", not
    /// "Default/app_name". In the other groups the text starts with the class name and a slash, so
    /// code that puts group and term together needs an exception for this one.
    /// </summary>
    public static class Default
    {
        /// <summary>
        /// These are properties, not constants. They cannot stand in an attribute, a case label or
        /// a default argument, where the language wants a constant. In return, callers compiled
        /// separately read the present text at run time instead of carrying a copy of it.
        /// </summary>
        public static string CHILD_FACING_FONT_SELECT => "CHILD_FACING_FONT_SELECT";
        public static string PARENT_FACING_FONT_SELECT => "PARENT_FACING_FONT_SELECT";
        public static string QM_TITLE_FONT_SELECT => "QM_TITLE_FONT_SELECT";
        /// <summary>
        /// Reading a property gives only the key. Nothing is looked up here, so putting this string
        /// straight on a label would show "app_name" and not a translated name.
        /// </summary>
        public static string app_name => "app_name";
        /// <summary>
        /// Upper and lower case belong to the key, and both styles occur side by side in this
        /// group. A copy in small letters is a different string wherever keys are compared exactly.
        /// </summary>
        public static string LearningThroughPlay_Atlas => "LearningThroughPlay_Atlas";
        public static string foundational_callout_atlas_1 => "foundational_callout_atlas_1";
        public static string foundational_callout_atlas_2 => "foundational_callout_atlas_2";
        public static string foundational_callout_atlas_3 => "foundational_callout_atlas_3";
        /// <summary>
        /// Four names end in FONT_SELECT, and this one stands apart from the other three. Search
        /// for the ending when you change something for the whole set.
        /// </summary>
        public static string QM_BODY_FONT_SELECT => "QM_BODY_FONT_SELECT";
        public static string SplashScreenLogo => "SplashScreenLogo";
    }

    /// <summary>
    /// A C# name cannot hold a hyphen, so the property has an underscore wherever the text has a
    /// hyphen: start_now_button gives "UI/start-now-button". Other underscores are real ones, as in
    /// "UI/bug_report_send". The text can therefore not be worked out from the property name, and
    /// nameof may give something other than the last part of the key.
    /// </summary>
    public static class UI
    {
        /// <summary>
        /// Both kinds of separator meet in this one: a hyphen between the first two words, an
        /// underscore before the last, and capitals throughout.
        /// </summary>
        public static string Important_Notice_Label => "UI/Important-Notice_Label";
        /// <summary>
        /// C# tells case apart, so New does not clash with the keyword new and needs no @ before
        /// it.
        /// </summary>
        public static string New => "UI/New";
        public static string RemoteNotification_PopUp_UserNotice => "UI/RemoteNotification_PopUp_UserNotice";
        public static string RemoteNotification_PopUp_UserRejected => "UI/RemoteNotification_PopUp_UserRejected";
        public static string Updated => "UI/Updated";
        /// <summary>
        /// The whole of this key is also the beginning of the two answers that follow, which add
        /// _no and _yes. Compare complete keys: a test with StartsWith for the message would accept
        /// all three.
        /// </summary>
        public static string app_rating_message => "UI/app-rating_message";
        public static string app_rating_message_no => "UI/app-rating_message_no";
        public static string app_rating_message_yes => "UI/app-rating_message_yes";
        public static string bug_report_description => "UI/bug_report_description";
        public static string bug_report_fail => "UI/bug_report_fail";
        public static string bug_report_send => "UI/bug_report_send";
        /// <summary>
        /// Here too one key begins another: bug_report_send is contained in bug_report_send_now,
        /// and the two are separate terms.
        /// </summary>
        public static string bug_report_send_now => "UI/bug_report_send_now";
        public static string bug_report_success => "UI/bug_report_success";
        public static string hour_of_day => "UI/hour_of_day";
        /// <summary>
        /// The text has two hyphens and one underscore, "learning-screen_PC-reference", so
        /// replacing either all or none of the property's underscores gives a wrong key.
        /// </summary>
        public static string learning_screen_PC_reference => "UI/learning-screen_PC-reference";
        public static string lets_go_button => "UI/lets-go-button";
        /// <summary>
        /// Four keys with ms_error stand here and two more in Messages. Code that treats such
        /// errors alike has to know both groups, since the prefix comes after the group name and
        /// not before it.
        /// </summary>
        public static string ms_error_connection_timeout => "UI/ms_error_connection_timeout";
        public static string ms_error_downloading => "UI/ms_error_downloading";
        public static string ms_error_generic_download => "UI/ms_error_generic_download";
        public static string ms_error_insufficient_disk_space_download => "UI/ms_error_insufficient_disk_space_download";
        public static string privacy_policy_link => "UI/privacy-policy_link";
        /// <summary>
        /// The letter after the number is part of the term: there are 1a and 1b, but no plain
        /// splashscreen_1 that could serve when one of them is not wanted.
        /// </summary>
        public static string splashscreen_1a => "UI/splashscreen_1a";
        public static string splashscreen_1b => "UI/splashscreen_1b";
        public static string start_now_button => "UI/start-now-button";
        public static string terms_of_use_link => "UI/terms-of-use_link";
        /// <summary>
        /// The ui_ is part of the term and comes in addition to the group, so the text has it
        /// twice, as in "UI/ui_cancel". The shorter "UI/cancel" is not in this list.
        /// </summary>
        public static string ui_bedtime_mode => "UI/ui_bedtime_mode";
        public static string ui_cancel => "UI/ui_cancel";
        public static string ui_available_now => "UI/ui_available_now";
        public static string ui_coming_soon => "UI/ui_coming_soon";
        public static string ui_feature_announced => "UI/ui_feature_announced";
        public static string ui_data_not_found => "UI/ui_data_not_found";
        public static string ui_end => "UI/ui_end";
        public static string ui_exit_prompt => "UI/ui_exit_prompt";
        public static string ui_language => "UI/ui_language";
        public static string ui_loading => "UI/ui_loading";
        public static string ui_maybelater => "UI/ui_maybelater";
        public static string ui_music => "UI/ui_music";
        public static string ui_no => "UI/ui_no";
        public static string ui_ok => "UI/ui_ok";
        /// <summary>
        /// Of the names here that begin with ui_, this is the only one whose text has a hyphen:
        /// "ui_play-pack". For the others the property name after "UI/" is exactly the key.
        /// </summary>
        public static string ui_play_pack => "UI/ui_play-pack";
        public static string ui_save => "UI/ui_save";
        public static string ui_start => "UI/ui_start";
        public static string ui_yes => "UI/ui_yes";
        public static string ui_quick_access_menu_title => "UI/ui_quick_access_menu_title";
        /// <summary>
        /// The terms do not stand in alphabetical order: btn_ names lie between ui_ names. Look for
        /// a term by its name and not by its place before you decide that it is missing.
        /// </summary>
        public static string btn_allow_notifications => "UI/btn_allow_notifications";
        public static string btn_open_device_settings => "UI/btn_open_device_settings";
        public static string ui_get => "UI/ui_get";
        public static string ui_vo_selection_label => "UI/ui_vo_selection_label";
        public static string ui_crosspromo_feature => "UI/ui_crosspromo_feature";
    }

    /// <summary>
    /// The group is part of the key, so a term cannot change its class without changing its text.
    /// "UI/ms_error_wifi_warning" would be another key than the one below, and whatever holds the
    /// words would need to know it under that name.
    /// </summary>
    public static class Messages
    {
        public static string ms_error_wifi_warning => "Messages/ms_error_wifi_warning";
        public static string ms_error_choice_not_saved => "Messages/ms_error_choice_not_saved";
    }

    /// <summary>
    /// Each name repeats its group as pg_. With a using static for this class, pg_title still shows
    /// where it comes from, and it does not collide with names such as settings_title in
    /// ParentCenter.
    /// </summary>
    public static class ParentGate
    {
        public static string pg_description => "ParentGate/pg_description";
        public static string pg_fail => "ParentGate/pg_fail";
        public static string pg_safe_information => "ParentGate/pg_safe_information";
        public static string pg_title => "ParentGate/pg_title";
    }

    /// <summary>
    /// Where hyphens stand cannot be told from similar terms: learning_goal_label keeps both
    /// underscores, while report_learning_goal_label gives "report_learning-goal_label". Take the
    /// text from the property itself and never from a neighbour.
    /// </summary>
    public static class ParentCenter
    {
        /// <summary>
        /// The only name in this group with a capital letter; credits_title and help_title, which
        /// have the same ending, are all in small letters.
        /// </summary>
        public static string Information_title => "ParentCenter/Information_title";
        /// <summary>
        /// This name occurs in three groups: here, in CrossPromo and in CrossPromo_OLD. They are
        /// three keys that can lead to three different wordings. Write the class before the name,
        /// for with a using static for two of these groups the bare name is ambiguous and does not
        /// compile.
        /// </summary>
        public static string advertisement_label => "ParentCenter/advertisement_label";
        /// <summary>
        /// Three terms, for bedtime mode, language and music, end in "info-label" with a hyphen,
        /// although the part before it is joined with an underscore. Only the last underscore of
        /// the property is replaced: "bedtime_mode_info-label".
        /// </summary>
        public static string bedtime_mode_info_label => "ParentCenter/bedtime_mode_info-label";
        public static string credits_title => "ParentCenter/credits_title";
        public static string mabbo_playsets_header => "ParentCenter/mabbo_playsets_header";
        public static string family_play_subheader => "ParentCenter/family-play_subheader";
        public static string help_title => "ParentCenter/help_title";
        public static string language_info_label => "ParentCenter/language_info-label";
        public static string learning_goal_label => "ParentCenter/learning_goal_label";
        public static string music_info_label => "ParentCenter/music_info-label";
        public static string notifications_alow => "ParentCenter/notifications_alow";
        public static string notifications_hide => "ParentCenter/notifications_hide";
        public static string notifications_new => "ParentCenter/notifications_new";
        public static string notifications_show => "ParentCenter/notifications_show";
        public static string play_tip => "ParentCenter/play_tip";
        /// <summary>
        /// The number has a leading zero even though there is one heading only. A key built from a
        /// plain 1 would read "report_heading_1" and match nothing here; the format "00" gives the
        /// right digits.
        /// </summary>
        public static string report_heading_01 => "ParentCenter/report_heading_01";
        public static string report_intro_text => "ParentCenter/report_intro_text";
        public static string report_learning_goal_label => "ParentCenter/report_learning-goal_label";
        public static string report_time_spent_label => "ParentCenter/report_time-spent_label";
        public static string report_title => "ParentCenter/report_title";
        /// <summary>
        /// In this term and the next the hyphen joins today and time, and the endings tell the
        /// label from the minutes. Both must be fetched separately, as neither key contains the
        /// other.
        /// </summary>
        public static string report_today_time_label => "ParentCenter/report_today-time_label";
        public static string report_today_time_minutes => "ParentCenter/report_today-time_minutes";
        public static string settings_title => "ParentCenter/settings_title";
        public static string seasonal_settings_label => "ParentCenter/seasonal_settings_label";
        public static string coming_soon_settings_label => "ParentCenter/coming_soon_settings_label";
    }

    /// <summary>
    /// Terms of the list of questions belong together by their number: faq_02_q goes with faq_02_a.
    /// Some carry a platform after that letter, such as faq_06_a_ios, so a test for the ending "_a"
    /// does not find every answer. Texts for contact and links share the group but not this
    /// pattern.
    /// </summary>
    public static class PC_Help_Section
    {
        /// <summary>
        /// The four contact terms have a hyphen between the words and an underscore before the
        /// number, "contact-us_1". Their numbers have no leading zero, unlike those of the
        /// questions below, so one number format cannot build both.
        /// </summary>
        public static string contact_us_1 => "PC_Help_Section/contact-us_1";
        public static string contact_us_2 => "PC_Help_Section/contact-us_2";
        public static string contact_us_3 => "PC_Help_Section/contact-us_3";
        public static string contact_us_4 => "PC_Help_Section/contact-us_4";
        /// <summary>
        /// The property gives the name of a term and no digits. It has to be looked up before
        /// anything can be shown to somebody who wants to call.
        /// </summary>
        public static string support_number => "PC_Help_Section/support_number";
        /// <summary>
        /// The terms that end in _link are keys as well. What they return is not an address, so it
        /// must be looked up first and not be handed to a browser as it stands.
        /// </summary>
        public static string facebook_link => "PC_Help_Section/facebook_link";
        /// <summary>
        /// The first pair has its question before its answer; from 02 on, answers come first.
        /// Whoever reads the terms in this order must pair them by name, not by taking two at a
        /// time.
        /// </summary>
        public static string faq_01_q => "PC_Help_Section/faq_01_q";
        public static string faq_01_a => "PC_Help_Section/faq_01_a";
        public static string faq_02_a => "PC_Help_Section/faq_02_a";
        public static string faq_02_q => "PC_Help_Section/faq_02_q";
        public static string faq_03_a => "PC_Help_Section/faq_03_a";
        public static string faq_03_q => "PC_Help_Section/faq_03_q";
        public static string faq_04_a => "PC_Help_Section/faq_04_a";
        public static string faq_04_q => "PC_Help_Section/faq_04_q";
        public static string faq_05_a => "PC_Help_Section/faq_05_a";
        public static string faq_05_q => "PC_Help_Section/faq_05_q";
        /// <summary>
        /// Item 06 is split by platform on both sides, which makes four terms. There is no plain
        /// faq_06_q or faq_06_a to fall back on, so a caller has to add _android or _ios to either.
        /// </summary>
        public static string faq_06_a_android => "PC_Help_Section/faq_06_a_android";
        public static string faq_06_a_ios => "PC_Help_Section/faq_06_a_ios";
        public static string faq_06_q_android => "PC_Help_Section/faq_06_q_android";
        public static string faq_06_q_ios => "PC_Help_Section/faq_06_q_ios";
        public static string faq_07_a => "PC_Help_Section/faq_07_a";
        public static string faq_07_q => "PC_Help_Section/faq_07_q";
        /// <summary>
        /// The first a belongs to the number and the last one marks the answer: faq_07a_a is the
        /// answer of item 07a, while faq_07_a above is the answer of item 07. Split at the
        /// underscores, the parts are faq, 07a and a. Reading only the digits would mix the two
        /// items up.
        /// </summary>
        public static string faq_07a_a => "PC_Help_Section/faq_07a_a";
        public static string faq_07a_q => "PC_Help_Section/faq_07a_q";
        public static string faq_08_a => "PC_Help_Section/faq_08_a";
        public static string faq_08_q => "PC_Help_Section/faq_08_q";
        /// <summary>
        /// In items 09, 10 and 11 only the answer depends on the platform. The question is shared:
        /// faq_09_q goes with faq_09_a_android on one platform and with faq_09_a_ios on the other.
        /// Adding the platform to the question as in item 06 would name a term that is not here.
        /// </summary>
        public static string faq_09_a_android => "PC_Help_Section/faq_09_a_android";
        public static string faq_09_a_ios => "PC_Help_Section/faq_09_a_ios";
        public static string faq_09_q => "PC_Help_Section/faq_09_q";
        public static string faq_10_a_android => "PC_Help_Section/faq_10_a_android";
        public static string faq_10_a_ios => "PC_Help_Section/faq_10_a_ios";
        public static string faq_10_q => "PC_Help_Section/faq_10_q";
        public static string faq_11_a_android => "PC_Help_Section/faq_11_a_android";
        public static string faq_11_a_ios => "PC_Help_Section/faq_11_a_ios";
        public static string faq_11_q => "PC_Help_Section/faq_11_q";
        public static string faq_title => "PC_Help_Section/faq_title";
        public static string instagram_link => "PC_Help_Section/instagram_link";
        public static string mailling_list_link => "PC_Help_Section/mailling_list_link";
        public static string twitter_link => "PC_Help_Section/twitter_link";
        public static string youtube_link => "PC_Help_Section/youtube_link";
    }

    /// <summary>
    /// These are names of terms and not culture codes. "Languages/Spanish_EU" leads to the words
    /// for a language in a menu; it cannot be given to CultureInfo, so choosing a culture needs a
    /// table of its own. No text in this group has a hyphen, so each key is "Languages/" and the
    /// property name.
    /// </summary>
    public static class Languages
    {
        public static string Arabic => "Languages/Arabic";
        /// <summary>
        /// Chinese, Portuguese and Spanish occur only with an ending, such as _S, _BR, _EU or _LA.
        /// Cutting the ending off to reach a more general term finds nothing in this group.
        /// </summary>
        public static string Chinese_S => "Languages/Chinese_S";
        public static string Czech => "Languages/Czech";
        public static string Danish => "Languages/Danish";
        public static string Dutch => "Languages/Dutch";
        public static string English => "Languages/English";
        public static string Finnish => "Languages/Finnish";
        public static string French => "Languages/French";
        public static string German => "Languages/German";
        public static string Greek => "Languages/Greek";
        public static string Hungarian => "Languages/Hungarian";
        public static string Indonesian => "Languages/Indonesian";
        public static string Italian => "Languages/Italian";
        public static string Japanese => "Languages/Japanese";
        public static string Korean => "Languages/Korean";
        public static string Norwegian => "Languages/Norwegian";
        public static string Polish => "Languages/Polish";
        public static string Portuguese_BR => "Languages/Portuguese_BR";
        public static string Romanian => "Languages/Romanian";
        public static string Russian => "Languages/Russian";
        public static string Spanish_EU => "Languages/Spanish_EU";
        public static string Spanish_LA => "Languages/Spanish_LA";
        public static string Swedish => "Languages/Swedish";
        public static string Thai => "Languages/Thai";
        public static string Turkish => "Languages/Turkish";
        public static string Vietnamese => "Languages/Vietnamese";
        /// <summary>
        /// The names before this one run in alphabetical order and Irish comes after Vietnamese. A
        /// list shown in the order of these lines is therefore not sorted, and a binary search over
        /// it could miss entries.
        /// </summary>
        public static string Irish => "Languages/Irish";
    }

    /// <summary>
    /// Labels for offers of other products. They take no hyphens, so each key is "CrossPromo/" and
    /// the property name.
    /// </summary>
    public static class CrossPromo
    {
        public static string advertisement_label => "CrossPromo/advertisement_label";
        public static string more_from => "CrossPromo/more_from";
        /// <summary>
        /// Begins with the whole of more_from, so the two can be told apart only by comparing
        /// complete keys.
        /// </summary>
        public static string more_from_quillamar => "CrossPromo/more_from_quillamar";
        public static string preorder_label => "CrossPromo/preorder_label";
        public static string preregister_label => "CrossPromo/preregister_label";
        public static string sale_label => "CrossPromo/sale_label";
    }

    /// <summary>
    /// Two of its names, advertisement_label and more_from, also exist in CrossPromo, but _OLD is
    /// part of these texts. A caller that changes from one class to the other asks for a different
    /// key, even though its property name stays the same.
    /// </summary>
    public static class CrossPromo_OLD
    {
        public static string advertisement_label => "CrossPromo_OLD/advertisement_label";
        /// <summary>
        /// This label has no counterpart in CrossPromo. A move to that class has to settle what
        /// replaces it; the preorder and preregister labels there are terms of their own.
        /// </summary>
        public static string coming_soon_label => "CrossPromo_OLD/coming_soon_label";
        public static string more_from => "CrossPromo_OLD/more_from";
    }

    /// <summary>
    /// Nine groups from here to ShoppingTrip share six names: num_packs, num_scenes,
    /// activity_1_liner, activity_title and two playtips. For these a caller can swap the group and
    /// keep the rest, so "GardenTreehouse/num_packs" becomes "BoatTrip/num_packs". The headers
    /// differ from group to group and have to be named one by one.
    /// </summary>
    public static class GardenTreehouse
    {
        /// <summary>
        /// In spite of its name this is a string that holds a key. A count cannot be parsed from
        /// it; the term has to be looked up first.
        /// </summary>
        public static string num_packs => "GardenTreehouse/num_packs";
        public static string num_scenes => "GardenTreehouse/num_scenes";
        /// <summary>
        /// The hyphen stands between 1 and liner. Only that one underscore of the property is
        /// replaced: "activity_1-liner", and not "activity-1-liner".
        /// </summary>
        public static string activity_1_liner => "GardenTreehouse/activity_1-liner";
        public static string activity_title => "GardenTreehouse/activity_title";
        /// <summary>
        /// Each of the nine groups has exactly the playtips 1 and 2, without leading zeros, so a
        /// loop from 1 to 2 can build these keys in any of them.
        /// </summary>
        public static string activity_playtip_1 => "GardenTreehouse/activity_playtip_1";
        public static string activity_playtip_2 => "GardenTreehouse/activity_playtip_2";
        public static string MP_header => "GardenTreehouse/MP_header";
        public static string BAT_header => "GardenTreehouse/BAT_header";
        public static string GS_header => "GardenTreehouse/GS_header";
        public static string BH_header => "GardenTreehouse/BH_header";
        /// <summary>
        /// Eight of the nine groups have this label; ZindlesStagePlay has none. Code that builds
        /// the key from the group name must allow for that.
        /// </summary>
        public static string mabbo_playsets_label_1 => "GardenTreehouse/mabbo_playsets_label_1";
    }

    public static class BoatTrip
    {
        public static string num_packs => "BoatTrip/num_packs";
        public static string num_scenes => "BoatTrip/num_scenes";
        public static string activity_1_liner => "BoatTrip/activity_1-liner";
        public static string activity_title => "BoatTrip/activity_title";
        public static string activity_playtip_1 => "BoatTrip/activity_playtip_1";
        public static string activity_playtip_2 => "BoatTrip/activity_playtip_2";
        /// <summary>
        /// ShoppingTrip has an SS_header too. The letters alone do not say which one is meant; only
        /// the group in front makes the key unique.
        /// </summary>
        public static string SS_header => "BoatTrip/SS_header";
        /// <summary>
        /// This header and StarI_header mix small and capital letters, while SSI_header has only
        /// capitals before its underscore. Keep the case as it stands when you copy a key.
        /// </summary>
        public static string SunI_header => "BoatTrip/SunI_header";
        public static string SSI_header => "BoatTrip/SSI_header";
        public static string StarI_header => "BoatTrip/StarI_header";
        public static string mabbo_playsets_label_1 => "BoatTrip/mabbo_playsets_label_1";
    }

    /// <summary>
    /// Eleven terms: the six shared ones, four headers and one label. GardenTreehouse, BoatTrip,
    /// FoodFun, SnowDay, CampingAdventure and ShoppingTrip have the same make-up, which helps when
    /// checking a group for gaps.
    /// </summary>
    public static class BirthdayParty
    {
        public static string num_packs => "BirthdayParty/num_packs";
        public static string num_scenes => "BirthdayParty/num_scenes";
        public static string activity_1_liner => "BirthdayParty/activity_1-liner";
        public static string activity_title => "BirthdayParty/activity_title";
        public static string activity_playtip_1 => "BirthdayParty/activity_playtip_1";
        public static string activity_playtip_2 => "BirthdayParty/activity_playtip_2";
        public static string WP_header => "BirthdayParty/WP_header";
        public static string PTP_header => "BirthdayParty/PTP_header";
        public static string CT_header => "BirthdayParty/CT_header";
        public static string BJ_header => "BirthdayParty/BJ_header";
        public static string mabbo_playsets_label_1 => "BirthdayParty/mabbo_playsets_label_1";
    }

    public static class LetsGetReady
    {
        public static string num_packs => "LetsGetReady/num_packs";
        public static string num_scenes => "LetsGetReady/num_scenes";
        public static string activity_1_liner => "LetsGetReady/activity_1-liner";
        public static string activity_title => "LetsGetReady/activity_title";
        public static string activity_playtip_1 => "LetsGetReady/activity_playtip_1";
        public static string activity_playtip_2 => "LetsGetReady/activity_playtip_2";
        public static string WW_header => "LetsGetReady/WW_header";
        public static string BB_header => "LetsGetReady/BB_header";
        public static string BT_header => "LetsGetReady/BT_header";
        public static string TTG_header => "LetsGetReady/TTG_header";
        public static string mabbo_playsets_label_1 => "LetsGetReady/mabbo_playsets_label_1";
        /// <summary>
        /// The only one of the nine groups with a second label of this kind. A caller that asks
        /// each group for label_1 alone leaves this text out, and one that asks each for label_2
        /// finds it only here.
        /// </summary>
        public static string mabbo_playsets_label_2 => "LetsGetReady/mabbo_playsets_label_2";
    }

    /// <summary>
    /// The smallest of the nine groups, with seven terms: the six shared ones and a single header.
    /// A layout that expects four headers or a playsets label has nothing to show for them here.
    /// </summary>
    public static class ZindlesStagePlay
    {
        public static string num_packs => "ZindlesStagePlay/num_packs";
        public static string num_scenes => "ZindlesStagePlay/num_scenes";
        public static string activity_1_liner => "ZindlesStagePlay/activity_1-liner";
        public static string activity_title => "ZindlesStagePlay/activity_title";
        public static string activity_playtip_1 => "ZindlesStagePlay/activity_playtip_1";
        public static string activity_playtip_2 => "ZindlesStagePlay/activity_playtip_2";
        public static string TQZ_header => "ZindlesStagePlay/TQZ_header";
    }

    /// <summary>
    /// No header name of this group occurs in another one, so replacing the group name in front of
    /// GYO_header with any other gives a key that does not exist.
    /// </summary>
    public static class FoodFun
    {
        public static string num_packs => "FoodFun/num_packs";
        public static string num_scenes => "FoodFun/num_scenes";
        public static string activity_1_liner => "FoodFun/activity_1-liner";
        public static string activity_title => "FoodFun/activity_title";
        public static string activity_playtip_1 => "FoodFun/activity_playtip_1";
        public static string activity_playtip_2 => "FoodFun/activity_playtip_2";
        public static string GYO_header => "FoodFun/GYO_header";
        public static string MAB_header => "FoodFun/MAB_header";
        public static string PWF_header => "FoodFun/PWF_header";
        public static string KC_header => "FoodFun/KC_header";
        public static string mabbo_playsets_label_1 => "FoodFun/mabbo_playsets_label_1";
    }

    public static class SnowDay
    {
        public static string num_packs => "SnowDay/num_packs";
        public static string num_scenes => "SnowDay/num_scenes";
        public static string activity_1_liner => "SnowDay/activity_1-liner";
        public static string activity_title => "SnowDay/activity_title";
        public static string activity_playtip_1 => "SnowDay/activity_playtip_1";
        public static string activity_playtip_2 => "SnowDay/activity_playtip_2";
        public static string SAS_header => "SnowDay/SAS_header";
        /// <summary>
        /// The letters before _header have no fixed length: three in SAS, four in SSeq and seven in
        /// SStamps. To separate them, cut at "_header" and not after a number of characters.
        /// </summary>
        public static string SSeq_header => "SnowDay/SSeq_header";
        public static string BAS_header => "SnowDay/BAS_header";
        public static string SStamps_header => "SnowDay/SStamps_header";
        public static string mabbo_playsets_label_1 => "SnowDay/mabbo_playsets_label_1";
    }

    public static class CampingAdventure
    {
        public static string num_packs => "CampingAdventure/num_packs";
        public static string num_scenes => "CampingAdventure/num_scenes";
        public static string activity_1_liner => "CampingAdventure/activity_1-liner";
        public static string activity_title => "CampingAdventure/activity_title";
        public static string activity_playtip_1 => "CampingAdventure/activity_playtip_1";
        public static string activity_playtip_2 => "CampingAdventure/activity_playtip_2";
        public static string SUC_header => "CampingAdventure/SUC_header";
        public static string LRR_header => "CampingAdventure/LRR_header";
        /// <summary>
        /// The small f in the middle belongs to the key. Turning the name to capitals gives
        /// "CFF_header", which is not in this list.
        /// </summary>
        public static string CfF_header => "CampingAdventure/CfF_header";
        public static string SPuppets_header => "CampingAdventure/SPuppets_header";
        public static string mabbo_playsets_label_1 => "CampingAdventure/mabbo_playsets_label_1";
    }

    public static class ShoppingTrip
    {
        public static string num_packs => "ShoppingTrip/num_packs";
        public static string num_scenes => "ShoppingTrip/num_scenes";
        public static string activity_1_liner => "ShoppingTrip/activity_1-liner";
        public static string activity_title => "ShoppingTrip/activity_title";
        public static string activity_playtip_1 => "ShoppingTrip/activity_playtip_1";
        public static string activity_playtip_2 => "ShoppingTrip/activity_playtip_2";
        public static string TD_header => "ShoppingTrip/TD_header";
        /// <summary>
        /// Shares its property name with BoatTrip's header, but the key is
        /// "ShoppingTrip/SS_header". Changing the words of one does not touch the other.
        /// </summary>
        public static string SS_header => "ShoppingTrip/SS_header";
        public static string CIO_header => "ShoppingTrip/CIO_header";
        public static string BYOS_header => "ShoppingTrip/BYOS_header";
        public static string mabbo_playsets_label_1 => "ShoppingTrip/mabbo_playsets_label_1";
    }

    /// <summary>
    /// In the first eleven texts the hyphen joins words that belong together and the underscore
    /// parts two ideas: "early-math-skills" is one, "focus_attention" has two, and
    /// "reasoning_problem-solving" uses both signs. The properties have underscores in all these
    /// places and no longer show the difference.
    /// </summary>
    public static class LearningIcons
    {
        public static string early_math_skills => "LearningIcons/early-math-skills";
        public static string fine_motor_skills => "LearningIcons/fine-motor-skills";
        public static string focus_attention => "LearningIcons/focus_attention";
        public static string health_safety => "LearningIcons/health_safety";
        public static string imagination_creativity => "LearningIcons/imagination_creativity";
        public static string language_development => "LearningIcons/language-development";
        public static string reasoning_problem_solving => "LearningIcons/reasoning_problem-solving";
        public static string science_nature => "LearningIcons/science_nature";
        public static string self_control => "LearningIcons/self-control";
        public static string social_emotional_skills => "LearningIcons/social_emotional-skills";
        public static string working_memory => "LearningIcons/working-memory";
        /// <summary>
        /// From here on there are five areas, each with a label and numbered callouts. Their counts
        /// differ: emotional, cognitive and creative have five, social has four and physical two. A
        /// loop over callouts needs the count of its area, for "social_callout-05" is not here.
        /// </summary>
        public static string emotional_label => "LearningIcons/emotional_label";
        /// <summary>
        /// The callouts have a hyphen before a number of two digits, "emotional_callout-01", while
        /// the label of the same area has an underscore in its place. The pattern for the one does
        /// not give the other.
        /// </summary>
        public static string emotional_callout_01 => "LearningIcons/emotional_callout-01";
        public static string emotional_callout_02 => "LearningIcons/emotional_callout-02";
        public static string emotional_callout_03 => "LearningIcons/emotional_callout-03";
        public static string emotional_callout_04 => "LearningIcons/emotional_callout-04";
        public static string emotional_callout_05 => "LearningIcons/emotional_callout-05";
        public static string social_label => "LearningIcons/social_label";
        public static string social_callout_01 => "LearningIcons/social_callout-01";
        public static string social_callout_02 => "LearningIcons/social_callout-02";
        public static string social_callout_03 => "LearningIcons/social_callout-03";
        public static string social_callout_04 => "LearningIcons/social_callout-04";
        public static string cognitive_label => "LearningIcons/cognitive_label";
        public static string cognitive_callout_01 => "LearningIcons/cognitive_callout-01";
        public static string cognitive_callout_02 => "LearningIcons/cognitive_callout-02";
        public static string cognitive_callout_03 => "LearningIcons/cognitive_callout-03";
        public static string cognitive_callout_04 => "LearningIcons/cognitive_callout-04";
        public static string cognitive_callout_05 => "LearningIcons/cognitive_callout-05";
        public static string creative_label => "LearningIcons/creative_label";
        public static string creative_callout_01 => "LearningIcons/creative_callout-01";
        public static string creative_callout_02 => "LearningIcons/creative_callout-02";
        public static string creative_callout_03 => "LearningIcons/creative_callout-03";
        public static string creative_callout_04 => "LearningIcons/creative_callout-04";
        public static string creative_callout_05 => "LearningIcons/creative_callout-05";
        public static string physical_label => "LearningIcons/physical_label";
        public static string physical_callout_01 => "LearningIcons/physical_callout-01";
        public static string physical_callout_02 => "LearningIcons/physical_callout-02";
    }

    /// <summary>
    /// Nineteen names begin with iq_ and sixteen with eq_. None of the texts has a hyphen, so here
    /// the key is always "LearningLabels/" and the property name. That does not hold for
    /// LearningIcons just above.
    /// </summary>
    public static class LearningLabels
    {
        public static string iq_observe_imitate => "LearningLabels/iq_observe_imitate";
        public static string iq_spatial_awareness => "LearningLabels/iq_spatial_awareness";
        public static string iq_problem_solving => "LearningLabels/iq_problem_solving";
        public static string iq_match_sort => "LearningLabels/iq_match_sort";
        public static string iq_learn_counting => "LearningLabels/iq_learn_counting";
        public static string iq_learn_compare => "LearningLabels/iq_learn_compare";
        public static string iq_learn_predict => "LearningLabels/iq_learn_predict";
        public static string iq_develop_initiative => "LearningLabels/iq_develop_initiative";
        public static string iq_play_out_memories => "LearningLabels/iq_play_out_memories";
        public static string iq_play_out_routines => "LearningLabels/iq_play_out_routines";
        public static string iq_coordinate_hand_eye => "LearningLabels/iq_coordinate_hand_eye";
        public static string iq_train_motor_skills => "LearningLabels/iq_train_motor_skills";
        public static string iq_play_out_stories => "LearningLabels/iq_play_out_stories";
        public static string iq_learn_to_recreate => "LearningLabels/iq_learn_to_recreate";
        public static string iq_foster_curiosity => "LearningLabels/iq_foster_curiosity";
        public static string iq_logical_thinking => "LearningLabels/iq_logical_thinking";
        public static string iq_creative_solutions => "LearningLabels/iq_creative_solutions";
        public static string iq_solve_challenges => "LearningLabels/iq_solve_challenges";
        public static string iq_exploration => "LearningLabels/iq_exploration";
        /// <summary>
        /// The second set starts here. The prefix is the only sign of the set, as the group name is
        /// the same for both; a term stripped of it, such as "LearningLabels/keep_trying", is not
        /// in the list.
        /// </summary>
        public static string eq_understand_feelings => "LearningLabels/eq_understand_feelings";
        public static string eq_manage_emotions => "LearningLabels/eq_manage_emotions";
        public static string eq_build_confidence => "LearningLabels/eq_build_confidence";
        public static string eq_keep_trying => "LearningLabels/eq_keep_trying";
        public static string eq_learn_to_focus => "LearningLabels/eq_learn_to_focus";
        public static string eq_learn_turns => "LearningLabels/eq_learn_turns";
        public static string eq_learn_compromise => "LearningLabels/eq_learn_compromise";
        public static string eq_care_nature => "LearningLabels/eq_care_nature";
        public static string eq_care_others => "LearningLabels/eq_care_others";
        public static string eq_build_relations => "LearningLabels/eq_build_relations";
        /// <summary>
        /// This complete key is also the beginning of the next one, eq_practice_teamwork. Match the
        /// whole text to keep them apart.
        /// </summary>
        public static string eq_practice => "LearningLabels/eq_practice";
        public static string eq_practice_teamwork => "LearningLabels/eq_practice_teamwork";
        public static string eq_expressing_yourself => "LearningLabels/eq_expressing_yourself";
        public static string eq_learn_patience => "LearningLabels/eq_learn_patience";
        public static string eq_play_together => "LearningLabels/eq_play_together";
        public static string eq_independence => "LearningLabels/eq_independence";
    }

    /// <summary>
    /// The sections cannot be counted through. Section 3 is split into A, B and C, there is no
    /// section 4, and section 5 has the parts a, b and d. Code that lays out these texts should
    /// name them one by one rather than build the keys in a loop.
    /// </summary>
    public static class App_Overview_02
    {
        public static string app_overview_title => "App_Overview_02/app_overview_title";
        /// <summary>
        /// A section has a heading and then bodies numbered with two digits, 01 to 03 in this one.
        /// App_Overview_2024 puts the word body before the number and leaves out the zero, so its
        /// keys are built differently.
        /// </summary>
        public static string app_overview_section1_h1 => "App_Overview_02/app_overview_section1_h1";
        public static string app_overview_section1_01 => "App_Overview_02/app_overview_section1_01";
        public static string app_overview_section1_02 => "App_Overview_02/app_overview_section1_02";
        public static string app_overview_section1_03 => "App_Overview_02/app_overview_section1_03";
        public static string app_overview_section2_h1 => "App_Overview_02/app_overview_section2_h1";
        public static string app_overview_section2_01 => "App_Overview_02/app_overview_section2_01";
        public static string app_overview_section2_02 => "App_Overview_02/app_overview_section2_02";
        public static string app_overview_section2_03 => "App_Overview_02/app_overview_section2_03";
        public static string app_overview_section2_04 => "App_Overview_02/app_overview_section2_04";
        public static string app_overview_section2_05 => "App_Overview_02/app_overview_section2_05";
        public static string app_overview_section2_06 => "App_Overview_02/app_overview_section2_06";
        /// <summary>
        /// Number 07 exists only as 07a and 07b. A loop from 01 to 07 finds six of this section's
        /// eight bodies and then asks for a term that is not here.
        /// </summary>
        public static string app_overview_section2_07a => "App_Overview_02/app_overview_section2_07a";
        public static string app_overview_section2_07b => "App_Overview_02/app_overview_section2_07b";
        /// <summary>
        /// The heading of 3A ends in h2, as does that of 3C, while 3B has h1. The ending has to be
        /// known for each part; "section3A_h1" is no key of this group.
        /// </summary>
        public static string app_overview_section3A_h2 => "App_Overview_02/app_overview_section3A_h2";
        public static string app_overview_section3A_01 => "App_Overview_02/app_overview_section3A_01";
        /// <summary>
        /// The quote and its citation have words in place of numbers and stand between 01 and 02.
        /// Going by the numbers alone would pass them over.
        /// </summary>
        public static string app_overview_section3A_quote => "App_Overview_02/app_overview_section3A_quote";
        public static string app_overview_section3A_citation => "App_Overview_02/app_overview_section3A_citation";
        public static string app_overview_section3A_02 => "App_Overview_02/app_overview_section3A_02";
        public static string app_overview_section3A_03 => "App_Overview_02/app_overview_section3A_03";
        public static string app_overview_section3B_h1 => "App_Overview_02/app_overview_section3B_h1";
        public static string app_overview_section3B_01 => "App_Overview_02/app_overview_section3B_01";
        public static string app_overview_section3B_02 => "App_Overview_02/app_overview_section3B_02";
        public static string app_overview_section3B_03 => "App_Overview_02/app_overview_section3B_03";
        public static string app_overview_section3B_04 => "App_Overview_02/app_overview_section3B_04";
        public static string app_overview_section3B_05 => "App_Overview_02/app_overview_section3B_05";
        public static string app_overview_section3B_06 => "App_Overview_02/app_overview_section3B_06";
        public static string app_overview_section3C_h2 => "App_Overview_02/app_overview_section3C_h2";
        public static string app_overview_section3C_01 => "App_Overview_02/app_overview_section3C_01";
        /// <summary>
        /// The heading carries no letter, but the bodies below it do. One heading thus serves 5a,
        /// 5b and 5d, and neither "section5a_h1" nor "section5_01" exists.
        /// </summary>
        public static string app_overview_section5_h1 => "App_Overview_02/app_overview_section5_h1";
        public static string app_overview_section5a_01 => "App_Overview_02/app_overview_section5a_01";
        public static string app_overview_section5b_01 => "App_Overview_02/app_overview_section5b_01";
        public static string app_overview_section5d_01 => "App_Overview_02/app_overview_section5d_01";
        public static string app_overview_section6_h1 => "App_Overview_02/app_overview_section6_h1";
        public static string app_overview_section6_01 => "App_Overview_02/app_overview_section6_01";
        public static string app_overview_section6_02 => "App_Overview_02/app_overview_section6_02";
        public static string app_overview_section7_h1 => "App_Overview_02/app_overview_section7_h1";
        /// <summary>
        /// As with number 07 in section 2, the first body comes in two halves and has no plain 01.
        /// The numbers after it, 02 to 06, have no letter.
        /// </summary>
        public static string app_overview_section7_01a => "App_Overview_02/app_overview_section7_01a";
        public static string app_overview_section7_01b => "App_Overview_02/app_overview_section7_01b";
        public static string app_overview_section7_02 => "App_Overview_02/app_overview_section7_02";
        public static string app_overview_section7_03 => "App_Overview_02/app_overview_section7_03";
        public static string app_overview_section7_04 => "App_Overview_02/app_overview_section7_04";
        public static string app_overview_section7_05 => "App_Overview_02/app_overview_section7_05";
        public static string app_overview_section7_06 => "App_Overview_02/app_overview_section7_06";
        /// <summary>
        /// The only term in this group without app_overview_ at its start, so filtering by that
        /// prefix leaves it out.
        /// </summary>
        public static string learning_through_play => "App_Overview_02/learning_through_play";
    }

    /// <summary>
    /// Its seven sections run without gaps, each with a heading that ends in h1. The terms begin
    /// with ao_, except for the title, which has the same property name as in App_Overview_02.
    /// Changing only the class in a caller therefore works for the title and for nothing else.
    /// </summary>
    public static class App_Overview_2024
    {
        public static string app_overview_title => "App_Overview_2024/app_overview_title";
        public static string ao_section1_h1 => "App_Overview_2024/ao_section1_h1";
        /// <summary>
        /// The bodies count from 1 without leading zeros, and their number differs by section: 2,
        /// 4, 5, 1, 3, 2 and 7 for sections 1 to 7. A loop needs these limits, because a body 3 of
        /// section 1, for example, is not in the list.
        /// </summary>
        public static string ao_section1_body_1 => "App_Overview_2024/ao_section1_body_1";
        public static string ao_section1_body_2 => "App_Overview_2024/ao_section1_body_2";
        public static string ao_section2_h1 => "App_Overview_2024/ao_section2_h1";
        public static string ao_section2_body_1 => "App_Overview_2024/ao_section2_body_1";
        public static string ao_section2_body_2 => "App_Overview_2024/ao_section2_body_2";
        public static string ao_section2_body_3 => "App_Overview_2024/ao_section2_body_3";
        public static string ao_section2_body_4 => "App_Overview_2024/ao_section2_body_4";
        public static string ao_section3_h1 => "App_Overview_2024/ao_section3_h1";
        public static string ao_section3_body_1 => "App_Overview_2024/ao_section3_body_1";
        public static string ao_section3_body_2 => "App_Overview_2024/ao_section3_body_2";
        public static string ao_section3_body_3 => "App_Overview_2024/ao_section3_body_3";
        public static string ao_section3_body_4 => "App_Overview_2024/ao_section3_body_4";
        public static string ao_section3_body_5 => "App_Overview_2024/ao_section3_body_5";
        public static string ao_section4_h1 => "App_Overview_2024/ao_section4_h1";
        public static string ao_section4_body_1 => "App_Overview_2024/ao_section4_body_1";
        public static string ao_section5_h1 => "App_Overview_2024/ao_section5_h1";
        public static string ao_section5_body_1 => "App_Overview_2024/ao_section5_body_1";
        public static string ao_section5_body_2 => "App_Overview_2024/ao_section5_body_2";
        public static string ao_section5_body_3 => "App_Overview_2024/ao_section5_body_3";
        public static string ao_section6_h1 => "App_Overview_2024/ao_section6_h1";
        public static string ao_section6_body_1 => "App_Overview_2024/ao_section6_body_1";
        public static string ao_section6_body_2 => "App_Overview_2024/ao_section6_body_2";
        public static string ao_section7_h1 => "App_Overview_2024/ao_section7_h1";
        public static string ao_section7_body_1 => "App_Overview_2024/ao_section7_body_1";
        public static string ao_section7_body_2 => "App_Overview_2024/ao_section7_body_2";
        public static string ao_section7_body_3 => "App_Overview_2024/ao_section7_body_3";
        public static string ao_section7_body_4 => "App_Overview_2024/ao_section7_body_4";
        public static string ao_section7_body_5 => "App_Overview_2024/ao_section7_body_5";
        public static string ao_section7_body_6 => "App_Overview_2024/ao_section7_body_6";
        public static string ao_section7_body_7 => "App_Overview_2024/ao_section7_body_7";
    }

    /// <summary>
    /// Names begin with cat_ or sec_, and the two kinds are mixed in the order of the lines. That
    /// order does not say which cat_ term goes under which sec_ term, so whoever lays out the
    /// credits has to bring that from elsewhere. The texts have no hyphens: each key is "Credits/"
    /// and the property name.
    /// </summary>
    public static class Credits
    {
        public static string cat_art => "Credits/cat_art";
        /// <summary>
        /// cat_art, cat_art_2d and cat_art_3d are three separate terms. The first is no group for
        /// the others, though its key is the beginning of theirs.
        /// </summary>
        public static string cat_art_2d => "Credits/cat_art_2d";
        public static string cat_art_3d => "Credits/cat_art_3d";
        public static string cat_cco => "Credits/cat_cco";
        public static string cat_ceo => "Credits/cat_ceo";
        public static string cat_cfo => "Credits/cat_cfo";
        public static string cat_concept_liaison => "Credits/cat_concept_liaison";
        public static string cat_cs => "Credits/cat_cs";
        public static string cat_mabbo_design => "Credits/cat_mabbo_design";
        public static string cat_eng => "Credits/cat_eng";
        public static string cat_marketing => "Credits/cat_marketing";
        public static string cat_mgt_learn_design => "Credits/cat_mgt_learn_design";
        /// <summary>
        /// Many names begin like this one: cat_prod_design, cat_prod_mgmt, but also cat_producer. A
        /// search for the beginning "cat_prod" brings them all, so use the complete key.
        /// </summary>
        public static string cat_prod => "Credits/cat_prod";
        public static string cat_prod_design => "Credits/cat_prod_design";
        public static string cat_prod_mgmt => "Credits/cat_prod_mgmt";
        public static string cat_producer => "Credits/cat_producer";
        public static string cat_proj_mgmt => "Credits/cat_proj_mgmt";
        public static string cat_qa_release => "Credits/cat_qa_release";
        public static string cat_sound_design => "Credits/cat_sound_design";
        public static string cat_sound_design_composition => "Credits/cat_sound_design_composition";
        public static string cat_vid_prod => "Credits/cat_vid_prod";
        public static string sec_concept => "Credits/sec_concept";
        public static string sec_vantro_partners => "Credits/sec_vantro_partners";
        public static string sec_marketing_cs => "Credits/sec_marketing_cs";
        public static string sec_mgmt => "Credits/sec_mgmt";
        public static string sec_production => "Credits/sec_production";
        public static string cat_learning => "Credits/cat_learning";
        public static string cat_prod_assoc_producer => "Credits/cat_prod_assoc_producer";
        public static string cat_head_of_studio => "Credits/cat_head_of_studio";
        public static string cat_audio => "Credits/cat_audio";
        public static string cat_financial_controller => "Credits/cat_financial_controller";
        public static string cat_hr => "Credits/cat_hr";
        /// <summary>
        /// The number does not belong to a row: there is cat_producer and cat_producer_3, but no
        /// term with 2. Do not count from one to the other.
        /// </summary>
        public static string cat_producer_3 => "Credits/cat_producer_3";
        public static string cat_prof_intern => "Credits/cat_prof_intern";
        public static string cat_kwt => "Credits/cat_kwt";
        public static string cat_sr_art => "Credits/cat_sr_art";
        public static string sec_product_dev => "Credits/sec_product_dev";
        public static string cat_exec_prod => "Credits/cat_exec_prod";
        public static string cat_sr_uiux => "Credits/cat_sr_uiux";
        public static string cat_assoc_audio => "Credits/cat_assoc_audio";
        public static string cat_sr_music_sup => "Credits/cat_sr_music_sup";
        public static string cat_manager_audio => "Credits/cat_manager_audio";
        public static string cat_vp_creative => "Credits/cat_vp_creative";
        /// <summary>
        /// The same two words occur in the other order further down, as cat_marketing_man. They are
        /// different keys, so check the order of the parts when you pick one.
        /// </summary>
        public static string cat_man_marketing => "Credits/cat_man_marketing";
        public static string cat_sr_man_marketing => "Credits/cat_sr_man_marketing";
        public static string cat_dir_marketing => "Credits/cat_dir_marketing";
        public static string cat_vp_marketing => "Credits/cat_vp_marketing";
        public static string sec_brand_rel => "Credits/sec_brand_rel";
        public static string cat_assoc_man_br => "Credits/cat_assoc_man_br";
        public static string cat_sr_man_br => "Credits/cat_sr_man_br";
        public static string cat_dir_br => "Credits/cat_dir_br";
        public static string sec_pr => "Credits/sec_pr";
        public static string cat_special_pr => "Credits/cat_special_pr";
        public static string cat_comms_pr => "Credits/cat_comms_pr";
        public static string cat_sr_man_pr => "Credits/cat_sr_man_pr";
        public static string sec_bus_dev => "Credits/sec_bus_dev";
        public static string cat_dir_bs => "Credits/cat_dir_bs";
        /// <summary>
        /// Differs by its last letter from cat_vp_bd further down. Both exist, so a slip between
        /// them still compiles and only shows as another text on the screen.
        /// </summary>
        public static string cat_vp_bs => "Credits/cat_vp_bs";
        public static string cat_creative_dir => "Credits/cat_creative_dir";
        public static string sec_prod_sup => "Credits/sec_prod_sup";
        /// <summary>
        /// This is a sec_ term although a cat_dir_prod exists as well. The prefix has to be copied
        /// with the rest, for "Credits/cat_dir_prod_loc" is not here.
        /// </summary>
        public static string sec_dir_prod_loc => "Credits/sec_dir_prod_loc";
        public static string sec_pm => "Credits/sec_pm";
        public static string sec_creative_sup => "Credits/sec_creative_sup";
        public static string sec_feat_voices => "Credits/sec_feat_voices";
        public static string sec_special_thanks => "Credits/sec_special_thanks";
        /// <summary>
        /// The key itself is not empty: the property returns "Credits/cat_blank". A caller that
        /// wants to know whether there is something to show must test the text it has looked up and
        /// not this string.
        /// </summary>
        public static string cat_blank => "Credits/cat_blank";
        public static string sec_cross_prod => "Credits/sec_cross_prod";
        public static string cat_creative => "Credits/cat_creative";
        public static string cat_ux => "Credits/cat_ux";
        public static string cat_it_sup => "Credits/cat_it_sup";
        public static string cat_hr_office => "Credits/cat_hr_office";
        public static string cat_finance => "Credits/cat_finance";
        public static string sec_quillamar_lead => "Credits/sec_quillamar_lead";
        public static string cat_marketing_man => "Credits/cat_marketing_man";
        public static string cat_engineering_man => "Credits/cat_engineering_man";
        public static string cat_qa_man => "Credits/cat_qa_man";
        /// <summary>
        /// Both sen and sr occur as parts of names in this group, as in cat_sen_prod and
        /// cat_sr_art. Neither can be put in place of the other, so "Credits/cat_sr_vp" finds
        /// nothing here.
        /// </summary>
        public static string cat_sen_vp => "Credits/cat_sen_vp";
        public static string cat_vp_bd => "Credits/cat_vp_bd";
        public static string cat_dir_prod => "Credits/cat_dir_prod";
        public static string cat_sen_prod => "Credits/cat_sen_prod";
        /// <summary>
        /// cat_vo, cat_voices and sec_feat_voices are three terms, and none stands in for another.
        /// </summary>
        public static string cat_vo => "Credits/cat_vo";
        public static string cat_voices => "Credits/cat_voices";
        public static string cat_typefaces => "Credits/cat_typefaces";
        public static string cat_libraries => "Credits/cat_libraries";
    }
}
