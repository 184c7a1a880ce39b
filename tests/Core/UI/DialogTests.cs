/*
 * Tests the dialog service together with navigation, the error messages and the opening of web
 * links. Dialogs are children of the service's transform, so the tests count the active ones and
 * take the last child as the newest. Answers from all questions go into one list, which shows both
 * a missing answer and one given twice. Escape goes through the navigation commands, which is why
 * the order in which dialogs and scenes are opened matters.
 */
using Diorama;
using Mabbo.UI;
using Quillamar.Core;
using Quillamar.UI;

namespace Mabbo.Tests;

public sealed class DialogTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<DialogResult> answers = [];
    private readonly NavigationService navigation = NavigationService.Instance;
    private readonly DialogService dialogs;

    public DialogTests()
    {
        // Registered before the dialog service is first asked for, so that it can find the
        // navigation.
        ServiceContainer.AddService<INavigationService>(navigation);
        dialogs = DialogService.Instance;
        game.Run(steps: 1);
    }

    public void Dispose() => game.Dispose();

    private int Open => dialogs.Transform.Children.Count(dialog => dialog.Active);

    private UserDialogView Ask(DialogButtonOptions buttons, string text = "?")
    {
        dialogs.ShowUserDialog(text, buttons, answers.Add);
        // Lets the dialog finish opening, so that its buttons can be tapped where they stand.
        game.Run(seconds: .5f);
        return dialogs.Transform.Children[^1].Get<UserDialogView>()!;
    }

    [Fact]
    public void Each_button_gives_its_answer_and_the_dialog_is_gone()
    {
        foreach (var (options, positive, negative) in new[]
        {
            (DialogButtonOptions.YesNo, DialogResult.Yes, DialogResult.No),
            (DialogButtonOptions.NoYes, DialogResult.Yes, DialogResult.No),
            (DialogButtonOptions.OkCancel, DialogResult.Ok, DialogResult.Cancel),
        })
        {
            var view = Ask(options);
            // NoYes differs from YesNo in the places of the buttons alone: the positive one stands
            // on the right, but still answers Yes.
            Assert.Equal(options == DialogButtonOptions.NoYes, view.positiveButton.Transform.Position.X > view.negativeButton.Transform.Position.X);
            game.Finger.Tap(view.positiveButton);
            game.Finger.Tap(Ask(options).negativeButton);
            Assert.Equal([positive, negative], answers);
            Assert.Equal(0, Open);
            answers.Clear();
        }
        var alone = Ask(DialogButtonOptions.Ok);
        Assert.Equal(Screen.Width / 2, alone.positiveButton.Rect.ScreenMiddle.X, tolerance: 1);
        Assert.False(alone.negativeButton.Transform.Active);
        // The hidden button is pressed by a direct call. It must give no answer and leave the
        // dialog open, so the one answer is the Ok that follows.
        alone.NegativeButtonPressed();
        game.Finger.Tap(alone.positiveButton);
        Assert.Equal([DialogResult.Ok], answers);
    }

    [Fact]
    public void Two_questions_and_a_loading_overlay_can_be_left_in_any_order()
    {
        foreach (string opening in new[] { "overlay older newer", "older overlay newer", "older newer overlay" })
            foreach (string leaving in Orders("older", "newer", "overlay", "escape"))
            {
                // Declared inside the loop, so a scene command that was not used up in an earlier
                // round sets the variable of that round and not this one.
                bool hasLeftPlayset = false;
                var questions = new Dictionary<string, UserDialogView>();
                navigation.PushNavigationCommand(new SceneNavigationCommand(() => hasLeftPlayset = true));
                foreach (string what in opening.Split(' '))
                {
                    if (what == "overlay") dialogs.ShowLoadingOverlay("loading");
                    else
                    {
                        dialogs.ShowUserDialog(what, DialogButtonOptions.YesNo, answers.Add);
                        questions[what] = dialogs.Transform.Children[^1].Get<UserDialogView>()!;
                    }
                }
                foreach (string what in leaving.Split(' '))
                {
                    if (what == "overlay") dialogs.HideLoadingOverlay();
                    else if (what == "escape") game.Press("Escape");
                    else questions[what].positiveButton.Press();
                }
                // Escape leaves the playset only when it comes last, with nothing else open. In
                // "older newer escape overlay" the loading overlay is still up, so it does
                // nothing.
                Assert.True(Open == 0 && answers.Count == 2
                    && hasLeftPlayset == leaving.EndsWith("escape"), $"{opening}, then {leaving}: {Open} left open, {answers.Count} answers");
                answers.Clear();
            }

        // Puts each word first in turn and adds every order of the rest, down to a single word.
        // Words are left out by value, so they have to differ from one another.
        static IEnumerable<string> Orders(params string[] words) =>
            words.Length == 1 ? words : words.SelectMany(first => Orders([.. words.Where(word => word != first)]).Select(rest => $"{first} {rest}"));
    }

    [Fact]
    public void Escape_does_not_end_the_loading()
    {
        dialogs.ShowLoadingOverlay("");
        // A second call must not stack another overlay, so Open stays at 1. Hiding twice must do
        // no harm either.
        dialogs.ShowLoadingOverlay("once is enough");
        game.Press("Escape");
        Assert.Equal(1, Open);
        dialogs.HideLoadingOverlay();
        dialogs.HideLoadingOverlay();
        Assert.Equal(0, Open);
    }

    [Fact]
    public void A_question_whose_way_back_was_dropped_can_still_be_answered()
    {
        bool hasLeftPlayset = false;
        var view = Ask(DialogButtonOptions.YesNo);
        // Pushed after the question this time, so the question no longer has its own way back.
        // Answering must still close it without running the scene's command, which is kept for
        // Escape.
        navigation.PushNavigationCommand(new SceneNavigationCommand(() => hasLeftPlayset = true));
        game.Finger.Tap(view.negativeButton);
        Assert.Equal([DialogResult.No], answers);
        Assert.Equal(0, Open);
        Assert.False(hasLeftPlayset);

        game.Press("Escape");
        Assert.True(hasLeftPlayset);
    }

    [Fact]
    public void Escape_closes_a_message_even_while_time_stands_still()
    {
        Ask(DialogButtonOptions.YesNo);
        // Set after Ask, which needs running time to open the dialog. Escape answers Cancel
        // although the dialog offers just Yes and No.
        Time.Scale = 0;
        game.Press("Escape");
        Assert.Equal([DialogResult.Cancel], answers);
    }

    [Fact]
    public void The_same_error_is_shown_once_a_second()
    {
        Assert.True(dialogs.ShowError("oh no", "42", null));
        Assert.False(dialogs.ShowError("oh no", "42", null));
        Assert.True(dialogs.ShowError("oh dear", "43", null));
        game.Run(seconds: 1.1f);
        Assert.True(dialogs.ShowError("oh dear", "43", null));
        // Four of the five calls differ in text or time enough to be judged apart from the refused
        // repeat; the three accepted ones are all still open.
        Assert.Equal(3, Open);
    }

    [Fact]
    public void Only_web_addresses_reach_the_system()
    {
        var opened = new List<string>();
        // Collects the links that were handed on, so the last comparison also proves that none of
        // the refused addresses got through.
        Log.OnLine += line => { if (line.Kind == "link") opened.Add(line.What); };
        foreach (string address in new[] { "", "/bin/sh", "file:///etc/passwd", "mailto:a@b.org", "www.example.org", "javascript:alert(1)" })
            Assert.False(WebLinks.Open(address));
        Assert.True(WebLinks.Open("https://example.org/help"));
        // The subject is escaped, so its & becomes %26 and cannot begin another field of the mail
        // link. An address that brings its own ? is refused for the same reason.
        Assert.True(WebLinks.WriteTo("help@example.org", "Hello & goodbye"));
        Assert.False(WebLinks.WriteTo("help@example.org?attach=/etc/passwd", ""));
        Assert.Equal(["https://example.org/help", "mailto:help@example.org?subject=Hello%20%26%20goodbye"], opened);
    }
}
