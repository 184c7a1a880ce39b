/*
 * Drives the age gate as a player does, by tapping its keys, the space beside it and Escape, and
 * notes which of the three callbacks comes back. The constructor registers the services, builds
 * the gate and asks on behalf of "first", so every test starts with a question already open.
 * Answers arrive with the asker's name in front, which shows whose callback was called when
 * several have asked.
 */
using System.Numerics;
using Diorama;
using Mabbo.Analytics;
using Mabbo.UI;
using Quillamar.AgeGate;
using Quillamar.Core;
using Quillamar.UI;
using R3;

namespace Mabbo.Tests;

public sealed class AgeGateTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> answers = [];
    private readonly AgeGate gate;

    public AgeGateTests()
    {
        // The services are registered before the gate is built and asked, so that it can find
        // them. The half second at the end lets the gate open before a test taps it.
        ServiceContainer.AddService<INavigationService>(NavigationService.Instance);
        ServiceContainer.AddService<IDialogService>(DialogService.Instance);
        AgeGateHandlerFactory.ConstructService("gate");
        gate = game.Find<AgeGate>();
        Ask("first");
        game.Run(seconds: .5f);
    }

    public void Dispose() => game.Dispose();

    private void Ask(string who) => AgeGateObservable.ShowAgeGate(AnalyticsConstants.LocationNames.HomeScreen,
        () => answers.Add($"{who} passed"), () => answers.Add($"{who} failed"), () => answers.Add($"{who} cancelled"));

    private void Type(int year)
    {
        foreach (char digit in $"{year}") game.Finger.Tap(Aim.Find($"Key {digit}")!);
    }

    /// <summary>
    /// Works with years alone, so the age is the one reached in the course of this year, whatever
    /// the day.
    /// </summary>
    private static int BornAt(int age) => DateTime.Now.Year - age;

    [Theory]
    [InlineData(18, true)]
    [InlineData(99, true)]
    [InlineData(17, false)]
    [InlineData(100, false)]
    public void Only_grown_ups_pass(int age, bool passes)
    {
        // Both ends of the range are tried: 18 and 99 pass, 17 and 100 do not. After a wrong year
        // the gate stays open with its four places blank again, and nobody is told anything yet.
        Type(BornAt(age));
        game.Run(seconds: .7f);
        Assert.Equal(passes ? ["first passed"] : [], answers);
        Assert.Equal(!passes, gate.ageGateUI.Active);
        Assert.Equal("_ _ _ _" == gate.yearInputText.Content, !passes);
    }

    [Fact]
    public void The_third_wrong_year_closes_the_gate_and_says_so()
    {
        for (int i = 0; i < 3; i++)
        {
            // Looked at before each try, so it also proves that the first and second wrong years
            // give no answer.
            Assert.Empty(answers);
            Type(BornAt(3));
            game.Run(seconds: .7f);
        }
        Assert.Equal(["first failed"], answers);
        Assert.False(gate.ageGateUI.Active);
        Assert.NotNull(game.Find<ErrorDialogView>());
    }

    [Fact]
    public void A_gate_that_is_closed_after_a_right_year_lets_nobody_pass()
    {
        Type(BornAt(40));
        // Cancelled without a step after the last digit, while the pass is still to come. That
        // pass must reach neither "first" nor "second", who asks straight afterwards.
        gate.CancelAgeGate();
        Ask("second");
        game.Run(seconds: 1);
        Assert.Equal(["first cancelled"], answers);
        Assert.True(gate.ageGateUI.Active);

        // Asking while the gate is taken is answered with a cancel at once, and the question of
        // "second" stays open until Escape.
        Ask("third");
        Assert.Equal(["first cancelled", "third cancelled"], answers);
        game.Press("Escape");
        Assert.Equal("second cancelled", answers[^1]);
        Assert.False(gate.ageGateUI.Active);
    }

    [Fact]
    public void A_stream_ends_with_the_gate()
    {
        // Closes the question from the constructor, as the gate takes one asker at a time.
        gate.CancelAgeGate();
        var heard = new List<string>();
        Listen();
        game.Run(seconds: .5f);
        Type(BornAt(30));
        game.Run(seconds: .7f);
        Listen();
        Listen();
        gate.CancelAgeGate();
        Assert.Equal(["success", "end", "Invalid AgeGate", "Invalid AgeGate"], heard);

        // A stream that ends well has no exception and is noted as "end"; one that fails leaves
        // its message instead.
        void Listen() => MainMenu.WithAgeGate().Subscribe(heard.Add, end => heard.Add(end.Exception?.Message ?? "end"));
    }

    [Fact]
    public void A_tap_beside_it_leads_back_but_not_the_second_of_a_double_tap()
    {
        Vector2 beside = new(40, 500), onThePanel = new(430, 540);
        game.Finger.Tap(onThePanel);
        Assert.Empty(answers);
        game.Finger.Tap(beside);
        Assert.Equal(["first cancelled"], answers);

        Ask("second");
        // Two steps after opening is too soon, so this tap counts as the rest of a double tap and
        // is ignored. After another .6 seconds the same tap cancels.
        game.Run(steps: 2);
        game.Finger.Tap(beside);
        Assert.True(gate.ageGateUI.Active);
        game.Run(seconds: .6f);
        game.Finger.Tap(beside);
        Assert.Equal(["first cancelled", "second cancelled"], answers);
    }

    [Fact]
    public void It_says_what_it_wants_and_digits_can_be_taken_back()
    {
        Assert.All([gate.titleText, gate.instructionText, gate.finePrintText], text => Assert.NotEmpty(text.Content));
        // Deleting with nothing typed must do no harm: 1, 8 and one more Delete then leave just
        // the 1.
        game.Finger.Tap(Aim.Find("Delete")!);
        game.Finger.Tap(Aim.Find("Key 1")!);
        game.Finger.Tap(Aim.Find("Key 8")!);
        game.Finger.Tap(Aim.Find("Delete")!);
        Assert.Equal("1 _ _ _", gate.yearInputText.Content);
    }
}
