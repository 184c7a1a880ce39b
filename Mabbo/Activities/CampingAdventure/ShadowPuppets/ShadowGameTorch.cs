using Mabbo.UI;

namespace Mabbo.CampingAdventure;

/// <summary>The torch that goes round. A tap puts it out, and another one lights it again.</summary>
public sealed class ShadowGameTorch : BaseProp
{
    public static readonly Template<ShadowGameTorch> Template = new("Torch", (torch, parts) =>
    {
        (torch.holdPosition, torch.draggingPlane) = (HoldPosition.RightHand, new(0, 0, -2.6f));
        torch.whole = parts.Spot("Torch with its light");
        parts.Add(TorchLook.Body, under: torch.whole);
        torch.lightTransform = parts.Spot("Light", new(0, TorchLook.LENS, 0), under: torch.whole);
        parts.Add(TorchLook.Lens, under: torch.lightTransform);
        torch.billboard = parts.Spot("Beam", new(0, TorchLook.LENS + .5f, 0), under: torch.lightTransform);
        torch.billboard.Add<SpriteRenderer>(look => (look.Sprite, look.Material, look.Order) = (TorchLook.Pool, TorchLook.Shine, -3));
        parts.TouchBox(new(0, .35f, 0), new(1.2f, 1.7f, 1.2f));
    });

    /// <summary>Upright in a hand, else it lies down.</summary>
    public Transform whole;
    public Transform lightTransform;
    /// <summary>Lights it when it is too dark to find.</summary>
    public Button torchButton;
    /// <summary>The light that it throws.</summary>
    public Transform billboard;
    /// <summary>Where that falls while somebody sits and holds it.</summary>
    public Transform aimLightTransform;

    private const float stray = 1.2f, strayLying = 2.6f, sweep = .16f, tipping = .1f;
    /// <summary>On the ground it rests on its end and on the rim of its head.</summary>
    private const float lyingPitch = 79.5f, lyingHeight = -.34f;

    private bool isTurnedOn = true;
    private float lying, lyingVelocity;
    private Vector3 lightPosition, lightVelocity;

    public event Action<bool>? OnTorchLightToggle;

    public bool IsTurnedOn => isTurnedOn;

    protected override void Start()
    {
        base.Start();
        lightPosition = aimLightTransform.Position;
        // In a hand that turns, a part of it would dip into the cloth.
        billboard.SetParent(aimLightTransform);
        torchButton.Transform.Active = false;
        torchButton.OnClick += ToggleLight;
    }

    protected override void LateUpdate()
    {
        LieDown();
        AimLightAtPoint();
    }

    /// <summary>Left alone it lies with its glass towards the cloth, and goes on lighting it.</summary>
    private void LieDown()
    {
        lying = Motion.SmoothDamp(lying, IsDragging || IsAttached ? 0 : 1, ref lyingVelocity, tipping);
        whole.LocalPosition = new(0, lyingHeight * lying, 0);
        whole.LocalRotation = Motion.Euler(lyingPitch * lying, 0, 0);
    }

    /// <summary>Carried about, it lights the cloth behind it; who sits and holds it shines at the shadow.</summary>
    private void AimLightAtPoint()
    {
        var shadow = aimLightTransform.Position;
        bool isAimed = !IsDragging && AttachPoint is ShadowGameTorchPropHoldPoint { Tottle.IsSitting: true };
        var goal = isAimed ? shadow : (lightTransform.Position + Motion.Lerp(stray, strayLying, lying) * Vector3.UnitY) with { Z = shadow.Z };
        lightPosition = Motion.SmoothDamp(lightPosition, goal, ref lightVelocity, sweep);
        billboard.Position = lightPosition;
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        ToggleLight();
    }

    /// <summary>It shines, whoever has put it out.</summary>
    public void Light() => Switch(isOn: true);

    private void Switch(bool isOn)
    {
        isTurnedOn = lightTransform.Active = billboard.Active = isOn;
        torchButton.Transform.Active = !isOn;
    }

    public void ToggleLight()
    {
        Switch(!isTurnedOn);
        Sounds.Play(isTurnedOn ? SFX.cmp_torch_light_on_01 : SFX.cmp_torch_light_off_01, Transform);
        OnTorchLightToggle?.Invoke(isTurnedOn);
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        Sounds.Play(SFX.emb_brick_click, Transform);
    }
}
