namespace Mabbo.GardenTreehouse;

/// <summary>The brick house: a tap switches its lights on and off. The smallest of the family looks out of its window.</summary>
public class MuddyPuddleTappableHouse : AbstractTappable
{
    public static readonly Template<MuddyPuddleTappableHouse> Template = new("House", (house, parts) =>
    {
        parts.Add(Buildings.House(hasSash: false));
        house.houseSprites = [Buildings.HousePanes(lit: true, hasSash: false), Buildings.HousePanes(lit: false, hasSash: false)];
        house.houseRenderer = parts.Add(house.houseSprites[0]).Get<MeshRenderer>()!;
        parts.SolidBox(new(0, 2.8f, 0), new(8, 5.6f, 5));
        parts.Add(RezivEzuviTappableWindowOrDoor.InHouse(Hobbins.Mimbi), Buildings.HouseHinges);
        house.chimney = parts.Add(TappableChimney.Of(Buildings.ChimneyMouth, new(new(-2.9f, 5.6f, -2.4f), new(2.9f, 8.2f, 2.4f))));
        parts.Still();
    });

    public MeshRenderer houseRenderer;
    public TappableChimney chimney;
    /// <summary>Its panes: with light behind them, then dark.</summary>
    public List<Model> houseSprites = [];
    public string onLightsOnTapSound = SFX.emb_clickselect_01;
    public string onLightsOffTapSound = SFX.emb_clickselect_02;
    public bool isLightOn = true;

    private int currentSpriteIndex;

    protected override void HandleTouchBegin(Finger finger) => chimney.Puff();

    protected override void HandleTap()
    {
        isLightOn = !isLightOn;
        PlaySound();
        currentSpriteIndex = (currentSpriteIndex + 1) % houseSprites.Count;
        houseRenderer.Mesh = houseSprites[currentSpriteIndex].Mesh;
    }

    /// <summary>The sound of its present light.</summary>
    public void PlaySound() => Sounds.Play(isLightOn ? onLightsOnTapSound : onLightsOffTapSound);
}
