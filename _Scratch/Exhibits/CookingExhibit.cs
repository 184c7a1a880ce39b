/*
 * Displays the cooking table .3 seconds after the start; from then on each hiding of the table
 * leads, after the pause, to Next, which displays it again.
 */
using Mabbo.Cooking;

namespace Mabbo.Scratch;

/// <summary>The cooking table, one recipe after the other. Closed with its button, it comes back soon.</summary>
public sealed class CookingExhibit : Exhibit
{
    private sealed class Cook : Component
    {
        private const float pause = 1.2f;

        public Cooking2DActivity table;

        protected override void Start()
        {
            table.OnHide += () => StartRoutine(Utils.DoAfter(pause, Next));
            StartRoutine(Utils.DoAfter(.3f, table.Display));
        }

        private void Next()
        {
            // Only a complete recipe makes way for the next one; a table closed halfway is just
            // displayed again.
            if (table.IsCurrentRecipeComplete) table.TryStartNextRecipe();
            table.Display();
        }
    }

    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place<Cook>().table = set.CookingTable();
    }
}
