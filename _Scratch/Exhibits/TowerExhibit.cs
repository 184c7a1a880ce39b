namespace Mabbo.Scratch;

/// <summary>A tower of soft blocks that sways: pull one out, and those above hop down. What is pulled out goes back on top.</summary>
public sealed class TowerExhibit : Exhibit
{
    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Lavender, Palette.Pink];

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var tower = set.Place<Keeper>("Tower", new(-1, 0, 0));
        tower.baseAttachPoint = set.Place<AttachPoint>("Foot of the tower", new(-1, .1f, 0));
        tower.wobbleMin = .5f;
        foreach (uint colour in colours) tower.blocks.Add(set.Place(SoftBlock.Of(colour), new(5, 0, -2)));

        set.Place(Foods.Pancakes(), new(-6.5f, 0, -1), yaw: 180, scale: 1.4f);
        var smell = set.Place(CookingSmells.Template, new(-6.5f, 1, -1));
        var foam = set.Place<Suds>("Foam");
        set.Place(Furniture.Bathtub(), new(5.5f, 0, 1), yaw: 180);
        foam.sudsEmitters = [.. Enumerable.Range(0, 6).Select(i => set.Place(SudsEmitter.Template, new(3.7f + i * .7f, 1.9f, .2f), scale: 2.2f, under: foam))];
        (tower.smell, tower.foam) = (smell, foam);
    }

    private sealed class SoftBlock : BaseProp, IStackableProp
    {
        public const float height = 1.05f;

        public static Template<SoftBlock> Of(uint colour) => new("Block", (block, parts) =>
        {
            parts.Add(Model.Shared("Soft block", colour, kit => kit.Paint(colour, .3f).At(0, height / 2, 0).Box(2, height, 1.7f, .3f, 4).Paint(Palette.White, .3f).At(0, height / 2, -.84f).Extrude(Outline.Heart(.26f), .06f, .025f)));
            block.top = parts.Add<AttachPoint>("Top", new(0, height, 0));
            parts.SolidBox(new(0, height / 2, 0), new(2, height, 1.7f));
        });

        public AttachPoint top;

        public BaseProp Prop => this;
        public AttachPoint StackPoint => top;
        public Routine? WobbleHandle { get; set; }
    }

    private sealed class Keeper : WobblingTowerActivity
    {
        public readonly List<SoftBlock> blocks = [];
        public CookingSmells smell = null!;
        public Suds foam = null!;

        protected override void Start()
        {
            foam.Init();
            foam.StartSuds(raiseSpeed: 2.4f, wobbleSpeed: 1);
            smell.RevealCookingSmell(.8f, 2);
            foreach (var block in blocks)
            {
                Add(block);
                block.OnDragBegin += (_, _) => Remove(block);
                block.OnDragEnd += (_, _) => StartRoutine(Utils.DoAfter(.5f, () => Add(block)));
            }
            StartRoutine(Shiver());
        }

        private IEnumerator Shiver()
        {
            while (true)
            {
                yield return Wait.Seconds(6);
                HandleTimeouts();
            }
        }
    }
}
