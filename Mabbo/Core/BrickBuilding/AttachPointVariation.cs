namespace Mabbo;

/// <summary>Where things with one kind of foot can stand on a brick.</summary>
public sealed class AttachPointVariation
{
    public string Name = "";
    public BuildComponent.BaseType BaseTypeID;
    public List<BuildAttachPoint> BuildAttachPoints = [];
}

/// <summary>Places of any other kind that a brick offers once it stands firmly: a seat, a window to look out of.</summary>
public sealed class AdditionalAttachPointVariations : Component
{
    public sealed class AttachPointVariation
    {
        public string Name = "";
        public BuildComponent.BaseType BaseTypeID;
        public List<AttachPoint> AttachPoints = [];
    }

    public List<AttachPointVariation> AdditionAttachPoints = [];

    protected override bool MovesItsThing => false;
}

/// <summary>The hands of a figure that fit one kind of thing.</summary>
public sealed class PropHoldPointVariation
{
    public string Name = "";
    public BrickBuildingHeldProp.PropType PropTypeID;
    public List<PropHoldPoint> PropHoldPoints = [];
}
