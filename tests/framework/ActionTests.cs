/*
 * Tests the action queue by letting scripted actions write down what happens to them. Actions made
 * by Do add their name to the shared diary when they start, and the two listeners set up in the
 * constructor add "finished" or "failed" when the service reports an end. Play then drives the
 * service and hands the diary back as one line of words. The tests compare that line with the
 * expected course of events, so order matters as much as content.
 */
using Quillamar.ActionManagement;
using Action = Quillamar.ActionManagement.Action;

namespace Mabbo.Tests;

public sealed class ActionTests
{
    private readonly ActionManagementService service = new();
    private readonly Agent agent = new();
    private readonly List<string> diary = [];

    public ActionTests()
    {
        service.FinishedAction.AddListener((_, _) => diary.Add("finished"));
        service.FailedAction.AddListener((_, _) => diary.Add("failed"));
    }

    private sealed class Agent : IActionAgent
    {
        public bool IsValid { get; set; } = true;
    }

    /// <summary>
    /// The step count lives in the closure and is not set back, so an action handed out twice
    /// carries on from where it was. With steps: 3 the first two updates answer InProgress and the
    /// third answers end.
    /// </summary>
    private Action Do(string name, ActionState end = ActionState.Success, int steps = 1, bool canCancel = true)
    {
        int step = 0;
        return new(() => diary.Add(name), () => ++step >= steps ? end : ActionState.InProgress, canCancel);
    }

    /// <summary>
    /// Clears the diary after reading it, so a second call tells what has happened since the first.
    /// </summary>
    private string Play(int steps = 20)
    {
        for (int i = 0; i < steps; i++) service.Update();
        string told = string.Join(" ", diary);
        diary.Clear();
        return told;
    }

    [Fact]
    public void An_agent_does_one_thing_after_the_other()
    {
        service.Enqueue(agent, Do("walk", steps: 3));
        service.Enqueue(agent, Do("stumble", ActionState.Failure));
        service.Enqueue(agent, Do("give up", ActionState.Cancelled));
        service.Enqueue(agent, Do("sit"));
        // "give up" leaves neither "finished" nor "failed" behind it: a cancelled action ends
        // silently, and the queue still moves on to "sit".
        Assert.Equal("walk finished stumble failed give up sit finished", Play());

        service.Enqueue(agent, Do("sleep", steps: 100));
        service.Update();
        // "sleep" would need 100 updates, so the empty queue can come from nothing but the agent
        // having become invalid.
        agent.IsValid = false;
        service.Update();
        Assert.Equal(0, service.Count(agent));
    }

    [Fact]
    public void What_somebody_else_has_done_meanwhile_holds_nobody_up()
    {
        var busy = new Agent();
        var door = Do("open");
        service.Enqueue(agent, door);
        service.Enqueue(busy, Do("walk", steps: 3));
        service.Enqueue(busy, door);
        service.Enqueue(busy, Do("sit"));
        // "busy" reaches the door after three steps of walking, when the first agent is long
        // through with it. The end of the diary is enough here, as it shows that "sit" was still
        // reached.
        Assert.EndsWith("sit finished", Play());
    }

    [Theory]
    [InlineData(true, "walk wave finished")]
    [InlineData(false, "walk finished wave finished")]
    public void A_new_action_replaces_what_waits_and_what_may_be_cancelled(bool canCancel, string expected)
    {
        service.Enqueue(agent, Do("walk", steps: 3, canCancel: canCancel));
        service.Enqueue(agent, Do("sit"));
        service.Update();
        // "sit" is dropped in both cases. "walk" has had one of its three updates by now: if it
        // can be cancelled it ends without a word, otherwise it finishes before "wave" starts.
        service.SetAction(agent, Do("wave"));
        Assert.Equal(expected, Play());
    }

    [Fact]
    public void Actions_can_be_put_together()
    {
        service.Enqueue(agent, new ActionSequence(true, Do("open"), Do("eat", steps: 2)));
        service.Enqueue(agent, new ActionSelector(true, Do("jump", ActionState.Failure), Do("climb"), Do("cry")));
        service.Enqueue(agent, new ActionSelector(true, Do("push", ActionState.Failure), Do("pull", ActionState.Failure)));
        service.Enqueue(agent, new ActionSequence(true, Do("peep", ActionState.Cancelled), Do("shout")));
        service.Enqueue(agent, new ActionGroup(true, Do("sing", ActionState.Failure), new ActionSequence(true, Do("hop"), Do("dance", steps: 4))));
        // "hum" would take 50 updates and Play makes 40, so the failure has to come from "fall" on
        // its second step. In the plain group before it, the failing "sing" does not keep the
        // whole from finishing.
        service.Enqueue(agent, new PriotisedActionGroup(true, 1, Do("hum", steps: 50), Do("fall", ActionState.Failure, steps: 2)));
        Assert.Equal("open eat finished jump climb finished push pull failed peep sing hop dance finished hum fall failed", Play(steps: 40));
    }

    [Fact]
    public void Somebody_new_may_come_while_others_are_told()
    {
        // Enqueues for a new agent while the service is still reporting. The diary holds two words
        // after "lead" and four after "follow", which ends the chain.
        service.FinishedAction.AddListener((_, _) => { if (diary.Count < 4) service.Enqueue(new Agent(), Do("follow")); });
        service.Enqueue(agent, Do("lead"));
        Assert.Equal("lead finished follow finished", Play());
    }
}
