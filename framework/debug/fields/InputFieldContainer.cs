/*
 * Puts a fitting field for a value into a row and keeps it up to date. BindModel gets the field
 * from FieldUiFactory, binds it, listens to it if the type can be edited, and starts a refresh
 * loop if the model asks for one. A user's change travels from the field through HandleChange to
 * OnUserSet. The container does not write to the model, so a listener of OnUserSet must store the
 * value.
 */
using Quillamar.DebugWindow.Models;

namespace Quillamar.DebugWindow.Models
{
    /// <summary>A value that can be shown and perhaps changed, wherever it lies.</summary>
    public interface IValueModel : IHasDebugModifiers
    {
        bool IsReadOnly { get; }
        Type ValueType { get; }
        object? GetValue();
    }
}

namespace Quillamar.DebugWindow.UI.InputFields
{
    public interface IDebugWindowInput
    {
        /// <summary>Somebody has set another value.</summary>
        event Action<object?>? OnUserSet;
        void BindModel(IValueModel model);
    }

    /// <summary>Holds whatever field suits the value, and keeps it fresh.</summary>
    public sealed class InputFieldContainer : InterfacePart, IDebugWindowInput
    {
        public FieldUiFactory fieldFactory = new();

        private IValueModel? valueModel;
        private IInputField? inputField;
        private Routine? updateRoutine;

        public event Action<object?>? OnUserSet;

        /// <summary>Lies on a part of a row, given as fractions of its width.</summary>
        public static InputFieldContainer On(Transform row, float from, float to = 1)
        {
            // On(row, .4f) covers the row from 40 percent of its width to the right edge, at full
            // height.
            var container = row.Add("Input").Add<InputFieldContainer>();
            container.Rect.Cover(new(from, 0), new(to, 1));
            return container;
        }

        public void BindModel(IValueModel? model)
        {
            valueModel = model;
            if (model == null)
            {
                Log.Error("Attempt to bind invalid model!", about: this);
                return;
            }
            inputField = fieldFactory.CreateInputFieldForValue(model, Transform);
            inputField.BindValueModel(model);
            // Has to follow BindValueModel, which clears the field's listeners. Types without full
            // support are only displayed.
            if (FieldUiFactory.HasFullSupportForType(model.ValueType)) inputField.UserChangedValue += HandleChange;
            if (model.TryGetModifier<IPeriodicUpdateConfig>(out var update)) updateRoutine = StartRoutine(Refresh(update.PeriodSeconds));
        }

        public void ForgetListeners() => OnUserSet = null;

        protected override void OnDestroy()
        {
            updateRoutine?.Stop();
            // Removing a handler that was never added does nothing, so display-only fields need no
            // check.
            if (inputField != null) inputField.UserChangedValue -= HandleChange;
        }

        private void HandleChange(object? value)
        {
            // Listeners store the value first; the field then shows what the model really holds,
            // which is the old value if nobody took the new one.
            OnUserSet?.Invoke(value);
            inputField!.UpdateDisplayValue();
        }

        private IEnumerator Refresh(float seconds)
        {
            while (true)
            {
                // Binding has already shown the value, so the loop starts by waiting. It then
                // holds back while the user is editing, or a refresh would overwrite half-typed
                // text.
                yield return Wait.RealSeconds(seconds);
                while (inputField!.IsUserEditing) yield return Wait.Tick;
                inputField.UpdateDisplayValue();
            }
        }
    }

    /// <summary>Knows which field suits which value.</summary>
    public sealed class FieldUiFactory
    {
        /// <summary>
        /// TextField keeps a list of its own. A type that is only in that one could be typed into,
        /// but the container would not hear of it.
        /// </summary>
        private static readonly HashSet<Type> FullySupportedTypes =
            [typeof(bool), typeof(int), typeof(long), typeof(float), typeof(double), typeof(string), typeof(Colour)];

        public ITemplate<TextField> textFieldTemplate = TextField.Template;
        public ITemplate<SliderField> sliderFieldTemplate = SliderField.Template;
        public ITemplate<ToggleField> toggleFieldTemplate = ToggleField.Template;
        public ITemplate<ColorField> colorFieldTemplate = ColorField.Template;

        public static bool HasFullSupportForType(Type type) => FullySupportedTypes.Contains(type);

        public IInputField CreateInputFieldForValue(IValueModel model, Transform parent)
        {
            // The order decides: IShowAsString beats the other modifiers and types, and a bool or
            // Colour ignores ISliderConfig. An int with ISliderConfig gets a slider, and without
            // it a text field, as do types not named here.
            ITemplate<BaseInputField> template =
                model.ValueType == typeof(string) || model.HasModifier<IShowAsString>() ? textFieldTemplate
                : model.ValueType == typeof(bool) ? toggleFieldTemplate
                : model.ValueType == typeof(Colour) ? colorFieldTemplate
                : model.HasModifier<ISliderConfig>() ? sliderFieldTemplate
                : textFieldTemplate;
            return parent.Scene.Create(template, under: parent);
        }
    }
}
