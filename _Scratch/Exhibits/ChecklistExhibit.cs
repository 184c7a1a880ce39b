/*
 * Runs a game of finding things. Build lays out one Ware for each entry of wares and gives it its
 * index, by which Ware and Shopping know it. A tap goes to Shopping.Take, which ticks the ware off
 * or points to what is still missing. Once all are found, the panel hides, and WriteList draws the
 * next note.
 */
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>Four things lie on the lawn. The note says what is wanted: a tap on it ticks it off, and anything else points to the note.</summary>
public sealed class ChecklistExhibit : Exhibit
{
    private static readonly (Model Look, string Picture, float Size)[] wares =
        [(Foods.Pumpkin, "pumpkin", 1.9f), (Foods.Milk, "milk", 2), (Foods.Strawberry, "strawberry", 2), (Foods.Honey, "honey", 2.3f), (Foods.Egg, "egg", 2),
            (Foods.Chocolate, "chocolate", 1.9f)];

    private sealed class Ware : AbstractTappable
    {
        public int number;
        public Shopping shopping;

        protected override void HandleTap()
        {
            this.Wobble();
            shopping.Take(number);
        }
    }

    private sealed class Shopping : Component
    {
        private const int wantedAtOnce = 4;

        public IconChecklistPanel list;
        public SlidingUIPanel panel;

        /// <summary>
        /// Both hold indices into wares. The order of wanted is that of the note, and found only
        /// takes what is in wanted.
        /// </summary>
        private readonly List<int> wanted = [], found = [];

        protected override void Start() => WriteList();

        public void Take(int ware)
        {
            // The place on the note, not the ware: if 5, 2, 0, 3 are wanted, ware 0 is at place 2.
            int place = wanted.IndexOf(ware);
            if (place < 0 || found.Contains(ware))
            {
                for (int i = 0; i < wanted.Count; i++)
                    if (!found.Contains(wanted[i])) list.Prompt(i);
                return;
            }
            found.Add(ware);
            list.Check(place);
            Sounds.Play("sfx_emb_item_appear");
            // Equal counts are enough, since nothing is found twice. Until the new note is
            // written, further taps end in the branch above, so this starts only once.
            if (found.Count == wanted.Count) StartRoutine(Utils.DoAfter(1, () => panel.Hide(WriteList)));
        }

        private void WriteList()
        {
            wanted.Clear();
            found.Clear();
            // Shuffles all indices and takes the first four, so no ware is wanted twice.
            wanted.AddRange(Enumerable.Range(0, wares.Length).OrderBy(_ => Dice.Value).Take(wantedAtOnce));
            list.SetupList([.. wanted.Select(ware => Picture.Load($"pictures/Cooking/{wares[ware].Picture}.webp"))]);
            list.UncheckAll();
            panel.Reveal();
        }
    }

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var shopping = set.Place<Shopping>();
        (shopping.list, shopping.panel) = set.Checklist();
        for (int i = 0; i < wares.Length; i++)
        {
            // The lambda needs a copy of its own, because all turns of a for loop share one i.
            int number = i;
            // Three to a row, the second row shifted by 1.4: number 4 lies at x -0.2, z -2.2.
            set.Place(wares[i].Look.As<Ware>((ware, _) => (ware.number, ware.shopping) = (number, shopping)),
                new(-5.6f + i % 3 * 4 + i / 3 * 1.4f, 0, 2 - i / 3 * 4.2f), scale: wares[i].Size);
        }
    }
}
