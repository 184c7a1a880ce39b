/*
 * Puts Zindle on the meadow beside a Desk, whose marked members the debug window can show and
 * change. Build gives the Desk its figure at once, because size, visibility and waving all reach
 * through it. Start makes a debug service if there is none, and the end of the Desk takes the
 * overlay away.
 */
using Quillamar.DebugWindow;
using Quillamar.DebugWindow.Attributes;

namespace Mabbo.Scratch;

/// <summary>Zindle and the window for developers: everything in its third tab can be changed while she looks on.</summary>
public sealed class DebugWindowExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var zindle = set.Figure<MabboTottle>(Hobbins.Zindle, new(-4, 0, 0));
        set.Place<Desk>().zindle = zindle;
    }

    private sealed class Desk : Component
    {
        public MabboTottle zindle;

        /// <summary>
        /// Reads one axis but writes all three, so a change makes her evenly scaled.
        /// </summary>
        [ShowInDebugWindow, Slider(.5f, 2)] public float Size { get => zindle.Transform.LocalScale.X; set => zindle.Transform.LocalScale = new(value); }
        [ShowInDebugWindow] public bool IsShown { get => zindle.Transform.Active; set => zindle.Transform.Active = value; }
        [ShowInDebugWindow, FixedAlpha(1)] public Colour Favourite { get; set; } = Palette.Sunflower;
        [ShowInDebugWindow, ShowAsList, UpdateEverySecond] public IEnumerable<string> Clothes => ["dungarees", "boots", "flower"];

        [ShowInDebugWindow] public void Wave() => zindle.WaveAt(Camera.Main);
        [ShowInDebugWindow] public int Add(int a, int b = 7) => a + b;

        protected override void Start()
        {
            if (!DebugServiceContainer.IsInitialized) DebugServiceContainer.Create(new WorkshopDebugService());
            Log.Warning("Only a try: warnings are yellow");
            DebugServiceContainer.Instance!.DebugOverlay.SetIconAlignment(Quillamar.DebugWindow.UI.IconAlignment.LowerRight);
        }

        /// <summary>
        /// WorkshopDebugService makes another overlay when it is next asked for one and the old one
        /// is gone.
        /// </summary>
        protected override void OnDestroy() => DebugServiceContainer.Instance?.DebugOverlay.DestroyDebugOverlay();
    }
}
