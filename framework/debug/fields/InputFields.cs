/*
 * Shows a value as text, slider, toggle or colour, and reports what the user does to it.
 * BindValueModel stores the model and lets the subclass fill its controls and listen to them; from
 * then on UpdateDisplayValue reads the model again, and input goes out through Tell. The fields do
 * not write to the model: that is left to the listeners of UserChangedValue. Several steps keep a
 * field's own updates from being reported as input. Bind first, since ValueModel is null until
 * then.
 */
using System.Globalization;
using Quillamar.DebugWindow.Models;

namespace Quillamar.DebugWindow.UI.InputFields;

public interface IInputField
{
    event Action<object?>? UserChangedValue;
    bool IsUserEditing { get; }
    void BindValueModel(IValueModel model);
    /// <summary>Shows the value as it is now.</summary>
    void UpdateDisplayValue();
}

public abstract class BaseInputField : InterfacePart, IInputField
{
    public event Action<object?>? UserChangedValue;

    protected IValueModel ValueModel { get; private set; } = null!;

    public abstract bool IsUserEditing { get; }
    protected abstract bool TryBindValueModel();
    public abstract void UpdateDisplayValue();

    /// <summary>
    /// Drops earlier listeners, so subscribe to UserChangedValue after binding, not before.
    /// TryBindValueModel finds ValueModel already set, and a false result is only logged.
    /// </summary>
    public void BindValueModel(IValueModel model)
    {
        (UserChangedValue, ValueModel) = (null, model);
        if (!TryBindValueModel()) Log.Error($"Failed to bind {model.ValueType.Name} to {GetType().Name}");
    }

    protected void Tell(object? value) => UserChangedValue?.Invoke(value);
}

public sealed class TextField : BaseInputField
{
    public static readonly Template<TextField> Template = new("Text field", (field, parts) =>
    {
        var face = parts.With<Image>(image => image.Colour = DebugLook.Field);
        face.Rect.Fill(2);
        field.textInputField = parts.With<TextInput>();
        field.textInputField.label = parts.Thing.Line();
        field.textInputField.caretImage = parts.Thing.Add("Caret").Add<Image>();
        field.textInputField.caretImage.Rect.Size = new(3, 26);
    });

    /// <summary>
    /// Values of other types are still shown as text, but the input stays disabled.
    /// </summary>
    private static readonly HashSet<Type> typed = [typeof(string), typeof(bool), typeof(int), typeof(long), typeof(float), typeof(double)];

    public TextInput textInputField;

    public override bool IsUserEditing => textInputField.IsFocused;

    protected override bool TryBindValueModel()
    {
        bool canBeTyped = typed.Contains(ValueModel.ValueType);
        // IShowAsString silences this too, since it extends the suppressing modifier.
        if (!canBeTyped && !ValueModel.HasModifier<ISuppressUnhandledTypeWarningModifier>()) Log.Warning($"Unhandled type {ValueModel.ValueType.Name}");
        textInputField.Enabled = canBeTyped && !ValueModel.IsReadOnly;
        UpdateDisplayValue();
        if (textInputField.Enabled) textInputField.OnSubmitted += UserUpdatedField;
        return true;
    }

    /// <summary>
    /// Null shows as empty text. Numbers follow the current culture, so 1.5 reads 1,5 under a
    /// German one.
    /// </summary>
    public override void UpdateDisplayValue() => textInputField.Content = Convert.ToString(ValueModel.GetValue(), CultureInfo.CurrentCulture) ?? "";

    private void UserUpdatedField(string text)
    {
        // Asked again on submit, so a model that became read-only after binding gets its own text
        // back. Text that does not parse is logged and told to nobody.
        if (ValueModel.IsReadOnly) UpdateDisplayValue();
        else if (ParseUtilities.TryParseType(text, ValueModel.ValueType, out object? value)) Tell(value);
        else Log.Error($"Cannot set {text} to type {ValueModel.ValueType.Name}");
    }
}

public sealed class SliderField : BaseInputField
{
    public static readonly Template<SliderField> Template = new("Slider field", (field, parts) =>
    {
        ((RectTransform)parts.Thing).Fill();
        field.textField = parts.Add(TextField.Template);
        ((RectTransform)field.textField.Transform).Cover(Vector2.Zero, new(.28f, 1));
        field.sliderField = DebugSliders.On(parts.Thing, new(.32f, 0), new(.96f, 1));
    });

    public TextField textField;
    public Slider sliderField;

    public override bool IsUserEditing => textField.IsUserEditing;

    private bool IsWhole => ValueModel.ValueType == typeof(int) || ValueModel.ValueType == typeof(long);

    protected override bool TryBindValueModel()
    {
        if (ValueModel.TryGetModifier<ISliderConfig>(out var range)) (sliderField.least, sliderField.most) = (range.Min, range.Max);
        textField.BindValueModel(ValueModel);
        // The inner text field shares the model, and its changes pass on as this field's own. Its
        // BindValueModel must come first, or it would clear this listener.
        textField.UserChangedValue += Tell;
        UpdateDisplayValue();
        // Listening starts after the first display, so placing the knob there is not taken for
        // input.
        sliderField.OnChanged += OnSliderChanged;
        return true;
    }

    public override void UpdateDisplayValue()
    {
        object? value = ValueModel.GetValue();
        // A value that gives no float is logged and leaves knob and text as they were.
        if (!ParseUtilities.TryParseNumericAsFloat(value, out float number))
        {
            Log.Error($"Could not parse {value}[{ValueModel.ValueType.Name}] as float");
            return;
        }
        sliderField.Value = number;
        textField.UpdateDisplayValue();
    }

    private void OnSliderChanged(float moved)
    {
        // For whole types with 3 stored, a move to 3.3 rounds to 3, which the model already holds,
        // so the knob goes back to 3 and nothing is told. A move to 3.6 rounds to 4, and 4 is told
        // in the value's own type.
        float wanted = IsWhole ? MathF.Round(moved) : moved;
        // A change raised by UpdateDisplayValue also ends here, as the knob then matches the
        // model.
        if (ParseUtilities.TryParseNumericAsFloat(ValueModel.GetValue(), out float now) && now == wanted)
        {
            // The knob rests on whole numbers only.
            sliderField.Value = wanted;
            return;
        }
        // The knob has already moved, so for a read-only model it must be put back.
        if (ValueModel.IsReadOnly) UpdateDisplayValue();
        else if (ParseUtilities.TryParseFloatAsNumeric(wanted, ValueModel.ValueType, out object? value)) Tell(value);
        else Log.Error($"Could not convert from float to {ValueModel.ValueType}");
    }
}

public sealed class ToggleField : BaseInputField
{
    public static readonly Template<ToggleField> Template = new("Toggle field", (field, parts) =>
    {
        ((RectTransform)parts.Thing).Fill();
        var face = parts.Thing.Add("Box").Add<Image>();
        face.Colour = DebugLook.Field;
        face.Rect.Pin(Side.Left, new(8, 0), new(40));
        var mark = face.Transform.Add("Mark").Add<Image>();
        (mark.Colour, mark.CatchesFingers) = (DebugLook.Ink, false);
        mark.Rect.Fill(8);
        field.toggleField = face.Transform.Add<Toggle>(toggle => toggle.mark = mark);
    });

    public Toggle toggleField;

    public override bool IsUserEditing => false;

    protected override bool TryBindValueModel()
    {
        if (ValueModel.ValueType != typeof(bool))
        {
            Log.Error($"Type {ValueModel.ValueType.Name} is not compatible with ToggleField");
            return false;
        }
        UpdateDisplayValue();
        toggleField.OnChanged += OnUserInput;
        return true;
    }

    /// <summary>
    /// Setting without telling keeps a refresh from coming back as user input. Anything but true,
    /// null included, shows as off.
    /// </summary>
    public override void UpdateDisplayValue() => toggleField.SetWithoutTelling(ValueModel.GetValue() is true);

    private void OnUserInput(bool value)
    {
        if (ValueModel.IsReadOnly) UpdateDisplayValue();
        else Tell(value);
    }
}

public sealed class ColorField : BaseInputField
{
    public static readonly Template<ColorField> Template = new("Colour field", (field, parts) =>
    {
        ((RectTransform)parts.Thing).Fill();
        field.preview = parts.Thing.Add("Preview").Add<Image>();
        field.preview.Rect.Cover(new(0, .1f), new(.08f, .9f));
        var hex = parts.Thing.Add("Hex");
        ((RectTransform)hex).Cover(new(.09f, 0), new(.3f, 1));
        field.hexValue = hex.Line();
        field.red = Part(0);
        field.green = Part(1);
        field.blue = Part(2);
        field.alpha = Part(3);

        // Each slider is .14 of the width and starts .17 after the one before: red lies at .32 to
        // .46, alpha at .83 to .97.
        Slider Part(int place) => DebugSliders.On(parts.Thing, new(.32f + .17f * place, 0), new(.46f + .17f * place, 1));
    });

    public Image preview;
    public Text hexValue;
    public Slider red, green, blue, alpha;

    private bool isAlphaFixed, isShowing;
    private float fixedAlphaValue;

    public override bool IsUserEditing => false;

    protected override void Awake()
    {
        // A colour needs all its parts, so moving one slider sends the values of all four. They
        // must be assigned before Awake runs.
        foreach (var slider in new[] { red, green, blue, alpha }) slider.OnChanged += _ => ValueChangedEvent(red.Value, green.Value, blue.Value, alpha.Value);
    }

    protected override bool TryBindValueModel()
    {
        if (ValueModel.ValueType != typeof(Colour)) return false;
        // With a fixed alpha the slider is hidden, and its number is sent in place of the
        // slider's.
        if (ValueModel.TryGetModifier<IFixedAlpha>(out var cover))
        {
            (isAlphaFixed, fixedAlphaValue) = (true, cover.Alpha);
            alpha.Transform.Active = false;
        }
        UpdateDisplayValue();
        return true;
    }

    public override void UpdateDisplayValue()
    {
        if (ValueModel.GetValue() is not Colour colour) return;
        // The sliders are set one after another. Without this flag an event from the first could
        // report new red mixed with old green, blue and alpha.
        isShowing = true;
        preview.Colour = colour;
        red.Value = colour.R;
        green.Value = colour.G;
        blue.Value = colour.B;
        alpha.Value = colour.A;
        // Six hex digits of colour, then two of alpha: .5 times 255 is 127.5, which rounds to 128
        // and prints as 80. The clamp keeps alpha within two digits.
        hexValue.Content = $"#{colour.ToHex():X6}{(int)MathF.Round(Math.Clamp(colour.A, 0, 1) * 255):X2}";
        isShowing = false;
    }

    private void ValueChangedEvent(float r, float g, float b, float a)
    {
        if (!isShowing) Tell(new Colour(r, g, b, isAlphaFixed ? fixedAlphaValue : a));
    }
}

internal static class DebugSliders
{
    /// <summary>
    /// Only the X of from and to is used; the track lies in the middle 30 percent of the row's
    /// height.
    /// </summary>
    public static Slider On(Transform row, Vector2 from, Vector2 to)
    {
        var track = row.Add("Slider").Add<Image>();
        track.Colour = DebugLook.Field;
        track.Rect.Cover(new(from.X, .35f), new(to.X, .65f));
        track.Reach = 12;
        var knob = track.Transform.Add("Knob").Add<Image>();
        (knob.Colour, knob.CatchesFingers) = (DebugLook.Ink, false);
        knob.Rect.Size = new(18, 34);
        return track.Transform.Add<Slider>(slider => slider.knob = knob.Rect);
    }
}
