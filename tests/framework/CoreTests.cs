/*
 * Tests the building blocks the rest leans on: singletons, services bound to a scene, message
 * channels with their events, and the list helpers. Small classes stand in for real ones: Kettle
 * is a singleton, while SceneKettle and Host are placed in a scene by TeaPartySet. Singletons and
 * services are reached through static members, so what one step registers is seen by the next.
 * Destroying and unloading are followed by a game step before the result is checked.
 */
using Diorama;
using Quillamar.Core;
using Quillamar.Messaging;
using Quillamar.Messaging.EventSystem;

namespace Mabbo.Tests;

public sealed class CoreTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    private interface IKettle;

    private sealed class Kettle : Singleton<Kettle>, IKettle
    {
        /// <summary>
        /// Static, so that it counts across instances; the test sets it to zero before it starts.
        /// </summary>
        public static int boilings;
        protected override void OnInitialize() => boilings++;
    }

    private sealed class SceneKettle : Component, IKettle;

    private sealed class Tea;

    private sealed class Host : Component
    {
        /// <summary>
        /// Registers during Awake, that is while the scene is still loading, which the last part of
        /// the scene test depends on.
        /// </summary>
        protected override void Awake() => ServiceContainer.AddServiceForActiveSceneDuration(new Tea());
    }

    private sealed class TeaPartySet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Place<SceneKettle>();
            set.Place<Host>();
        }
    }

    [Fact]
    public void A_singleton_makes_itself_once_and_again_after_it_was_destroyed()
    {
        Kettle.boilings = 0;
        var kettle = Kettle.Instance;
        Assert.Same(kettle, Kettle.Instance);
        Assert.True(kettle.IsInitialized);
        Assert.Equal("(Singleton) Kettle", kettle.Name);
        // A second Initialize does nothing: the count below is still 1.
        kettle.Initialize();
        Assert.Equal(1, Kettle.boilings);

        kettle.Transform.Destroy();
        game.Run(steps: 1);
        Assert.NotSame(kettle, Kettle.Instance);
        Assert.Equal(2, Kettle.boilings);
    }

    [Fact]
    public void A_service_of_a_scene_goes_with_its_own_scene_only()
    {
        Assert.Null(ServiceContainer.GetService<IKettle>());

        var other = Load();
        var party = Load();
        var kettle = party.Find<SceneKettle>()!;
        ServiceContainer.AddServiceForActiveSceneDuration<IKettle>(kettle);
        // Both scenes are loaded, but the kettle belongs to "party", so unloading "other" must
        // leave the service alone.
        Leave(other);
        Assert.Same(kettle, ServiceContainer.GetService<IKettle>());
        Leave(party);
        Assert.Null(ServiceContainer.GetService<IKettle>());

        // The next scene has brought its own before the old one goes.
        (other, party) = (Load(), Load());
        ServiceContainer.AddServiceForActiveSceneDuration<IKettle>(other.Find<SceneKettle>()!);
        ServiceContainer.AddServiceForActiveSceneDuration<IKettle>(party.Find<SceneKettle>()!);
        Leave(other);
        // The second registration has taken the place of the first. Unloading "other" may take
        // away its own kettle but not whatever is now registered for the interface.
        Assert.Same(party.Find<SceneKettle>(), ServiceContainer.GetService<IKettle>());

        // What a scene brings while it wakes is its own, though another one is still the main scene.
        Scene.Main = party;
        Load();
        Leave(party);
        // "party" was the main scene while the last one loaded. Had the Tea been bound to the main
        // scene, it would have gone with "party".
        Assert.NotNull(ServiceContainer.GetService<Tea>());

        Scene Load()
        {
            // Loading takes several steps, so the game is run until it is done; the callers can
            // then search the scene at once.
            var loading = Scene.Load("Quillamar.Tests/TeaParty");
            game.RunUntil(() => loading.IsDone, within: 1);
            return loading.Scene!;
        }

        void Leave(Scene scene)
        {
            scene.Unload();
            game.Run(steps: 1);
        }
    }

    [Fact]
    public void Messages_wait_in_their_channel_and_events_reach_whoever_listens()
    {
        var messages = MessagingManager.Instance;
        messages.CreateChannel("post");
        foreach (string letter in new[] { "a", "b", "c" }) messages.QueueMessage("post", new(7, letter));
        // Select is lazy: the messages are taken out while Equal compares them, and the channel is
        // empty afterwards.
        Assert.Equal(["a", "b", "c"], Enumerable.Range(0, 3).Select(_ => messages.DequeueMessage("post").m_Data));
        Assert.False(messages.HasQueueItems("post"));
        Assert.Throws<InvalidOperationException>(() => messages.DequeueMessage("post"));

        var heard = new List<string>();
        void Once(SimpleEvent? call)
        {
            heard.Add($"once {call!.m_Data}");
            // Takes itself off the list in the middle of a dispatch. "Always", registered after
            // it, must still be reached in that same round.
            messages.UnregisterEvent("post", "ring", Once);
        }
        void Always(SimpleEvent? call) => heard.Add($"always {call!.m_Type == MessagingManager.Hash("ring")}");
        messages.RegisterEvent("post", "ring", Once);
        // A name and its hash stand for the same event, so both listeners hear the dispatch by
        // name. The event is made from "bell" alone, yet arrives with its type filled in.
        messages.RegisterEvent("post", MessagingManager.Hash("ring"), Always);
        messages.DispatchEvent("post", "ring", new("bell"));
        messages.DispatchEvent("post", "ring", new("bell"));
        Assert.Equal(["once bell", "always True", "always True"], heard);
    }

    [Fact]
    public void A_round_goes_through_everybody_and_shuffling_loses_nobody()
    {
        // The second array is a copy with equal content. It starts at "Zindle" though "friends"
        // has already moved on, so the position is kept per array and not per content.
        string[] friends = ["Zindle", "Tobble", "Mimbi"], same = [.. friends];
        Assert.Equal(["Zindle", "Tobble", "Mimbi", "Zindle"], Enumerable.Range(0, 4).Select(_ => friends.Next()));
        Assert.Equal("Zindle", same.Next());
        CoreExtensions.ClearNextIndexes();
        // After four calls the turn would be at "Tobble"; clearing the positions brings it back to
        // the start.
        Assert.Equal("Zindle", friends.Next());
        // Both sides are sorted, so the order after shuffling does not matter, but a lost or
        // doubled name would show.
        Assert.Equal(friends.Order(), same.Shuffle().Order());
        Assert.Null(Array.Empty<string>().Pick());
    }
}
