/*
 * Turns the members of a debug tab into rows. MemberViewFactory creates the scrollable view, and
 * MemberUIComponentFactory then chooses a row for each member: a button for a method, a list for a
 * collection, a name with an input for other fields. Rows give their inputs an IValueModel to read
 * from and take edits back through OnUserSet. A field row writes each edit to the member at once,
 * while a method row keeps the edits in its models until its button is pressed.
 */
using System.Reflection;
using Quillamar.DebugWindow.DataProviders;
using Quillamar.DebugWindow.Models;
using Quillamar.DebugWindow.UI.InputFields;

namespace Quillamar.DebugWindow.UI;

/// <summary>Makes the rows of a tab.</summary>
public interface IMemberUIFactory
{
    void CreateLabel(Transform parent, string text);
    void CreateDebugUIComponent(Transform parent, IMemberInstance memberInstance);
}

public sealed class MemberViewFactory : IEngineMemberViewFactory
{
    /// <summary>
    /// Can be replaced by any template whose object carries an IContentView; TryCreateView turns
    /// down the others.
    /// </summary>
    public ITemplate<Component> viewTemplate = ScrollViewList.Template;

    public Type DataProviderType => typeof(IMemberCollectionProvider);
    public IMemberUIFactory UIFactory { get; init; } = new MemberUIComponentFactory();

    public bool TryCreateView(RectTransform parent, [NotNullWhen(true)] out IContentView? view)
    {
        var made = parent.Scene.Create(viewTemplate, under: parent);
        view = made.Get<IContentView>();
        // Without an IContentView there is nowhere to put rows, so the object is removed again and
        // the parent is left as it was.
        if (view == null) made.Transform.Destroy();
        return view != null;
    }
}

public sealed class ScrollViewList : InterfacePart, IContentView
{
    public static readonly Template<ScrollViewList> Template = new("Members", (list, parts) =>
    {
        ((RectTransform)parts.Thing).Fill();
        parts.Thing.Scroll(out var lines);
        list.contentTransform = lines.Transform;
    });

    public Transform contentTransform;

    /// <summary>
    /// Rows belong in the scrolled column, not directly under this object. The explicit
    /// implementation keeps that apart from the part's own Transform.
    /// </summary>
    Transform IContentView.Transform => contentTransform;
}

public sealed class MemberUIComponentFactory : IMemberUIFactory
{
    /// <summary>
    /// The templates are read whenever a row is made, so a replacement affects later rows only.
    /// </summary>
    public ITemplate<DebugWindowField> fieldAssetReference = DebugWindowField.Template;
    public ITemplate<DebugWindowListField> listFieldAssetReference = DebugWindowListField.Template;
    public ITemplate<DebugWindowMethod> methodAssetReference = DebugWindowMethod.Template;
    public ITemplate<DebugWindowLabel> labelAssetReference = DebugWindowLabel.Template;

    public void CreateLabel(Transform parent, string text) => parent.Scene.Create(labelAssetReference, under: parent).SetText(text);

    public void CreateDebugUIComponent(Transform parent, IMemberInstance memberInstance)
    {
        switch (memberInstance)
        {
            case IMethodInstance method: parent.Scene.Create(methodAssetReference, under: parent).BindModel(method); break;
            // Must stand before the plain field case, which would accept lists too.
            case IFieldInstance list when ShouldDisplayAsList(list): parent.Scene.Create(listFieldAssetReference, under: parent).BindModel(list); break;
            case IFieldInstance field: parent.Scene.Create(fieldAssetReference, under: parent).BindModel(field); break;
            // An unknown kind of member becomes a visible line as well as a log entry, and the
            // rows after it are still made.
            default:
                var descriptor = memberInstance.MemberDescriptor;
                string problem = $"Failed to create UI for {descriptor.Name} of type {memberInstance.GetType().Name} with descriptor {descriptor.GetType().Name}and debug attribute {descriptor.DebugInfo?.GetType().Name}";
                CreateLabel(parent, problem);
                Log.Error(problem);
                break;
        }
    }

    /// <summary>A text can be counted through as well, but nobody wants to see its letters.</summary>
    public static bool ShouldDisplayAsList(IFieldInstance field)
    {
        // The descriptor's type decides, not the present value, so a list that is null still gets
        // a list row. An IList such as int[] or List<int> always qualifies; a HashSet<int> or a
        // string is only IEnumerable and needs the IShowAsList modifier.
        var type = field.FieldDescriptor.ValueType;
        return typeof(IList).IsAssignableFrom(type) || typeof(IEnumerable).IsAssignableFrom(type) && field.FieldDescriptor.HasModifier<IShowAsList>();
    }
}

public sealed class DebugWindowLabel : InterfacePart
{
    public static readonly Template<DebugWindowLabel> Template = new("Label", (row, parts) =>
    {
        ((RectTransform)parts.Thing).Size = new(100, 56);
        row.label = parts.Thing.Line(size: 30);
        (row.label.IsBold, row.label.Shrinks) = (true, true);
    });

    public Text label;

    public void SetText(string text) => label.Content = text;
}

/// <summary>A value with its name.</summary>
public sealed class DebugWindowField : InterfacePart
{
    public static readonly Template<DebugWindowField> Template = new("Field", (row, parts) =>
    {
        ((RectTransform)parts.Thing).Size = new(100, 50);
        row.label = parts.Thing.Line();
        row.label.Shrinks = true;
        // The name keeps the left 40 percent of the row and the input takes the rest.
        row.inputField = InputFieldContainer.On(parts.Thing, from: .4f);
    });

    public Text label;
    public InputFieldContainer inputField;

    private IFieldInstance fieldInstance;

    public void BindModel(IFieldInstance field)
    {
        fieldInstance = field;
        label.Content = field.FieldDescriptor.GetUserFacingName();
        inputField.BindModel(new ValueModel(field));
        // Subscribed after binding, so nothing raised while the input is being filled can be
        // written back to the member.
        inputField.OnUserSet += Set;
    }

    protected override void OnDestroy() => inputField.OnUserSet -= Set;

    private void Set(object? value) => fieldInstance.SetValue(value);

    /// <summary>
    /// Passes every question on to the field and stores nothing, so an input that asks again gets
    /// the current value.
    /// </summary>
    private sealed class ValueModel(IFieldInstance shown) : IValueModel
    {
        public bool IsReadOnly => shown.FieldDescriptor.IsReadOnly;
        public Type ValueType => shown.FieldDescriptor.ValueType;
        public IReadOnlyList<IDebugModifier> Modifiers => shown.FieldDescriptor.Modifiers;
        public object? GetValue() => shown.GetValue();
    }
}

/// <summary>A method as a button, with its first parameters to fill in.</summary>
public sealed class DebugWindowMethod : InterfacePart
{
    /// <summary>
    /// Parameters beyond this number get no input and are passed with their default.
    /// </summary>
    public const int MaxArguments = 3;

    public static readonly Template<DebugWindowMethod> Template = new("Method", (row, parts) =>
    {
        ((RectTransform)parts.Thing).Size = new(100, 56);
        var cap = parts.Thing.Add("Button").Add<Image>();
        cap.Colour = DebugLook.Cap;
        cap.Rect.Cover(Vector2.Zero, new(.38f, 1));
        row.button = cap.Transform.Add<Button>();
        row.memberLabel = cap.Transform.Line(TextSide.Centre);
        row.memberLabel.Shrinks = true;
        row.fieldContainer = parts.Thing.Add("Parameters");
        ((RectTransform)row.fieldContainer).Cover(new(.4f, 0), Vector2.One);
    });

    public Text memberLabel;
    public Button button;
    public Transform fieldContainer;

    /// <summary>
    /// In parameter order: entry i belongs to parameter i, which HandleButtonClick relies on.
    /// </summary>
    private readonly List<(InputFieldContainer Input, ParameterValueModel Model)> inputs = [];
    private IMethodInstance methodInstance;

    public void BindModel(IMethodInstance method)
    {
        methodInstance = method;
        memberLabel.Content = method.MethodDescriptor.GetUserFacingName();
        ParameterInfo[] parameters = [.. method.MethodDescriptor.GetParameters().Take(MaxArguments)];
        for (int i = 0; i < parameters.Length; i++)
        {
            var model = new ParameterValueModel(parameters[i]);
            // The inputs share the width equally: with two parameters they span 0 to .5 and .5 to
            // 1. Without parameters the loop does not run, so nothing is divided by zero.
            var input = InputFieldContainer.On(fieldContainer, (float)i / parameters.Length, (i + 1f) / parameters.Length);
            input.BindModel(model);
            // The model is declared inside the loop, so each handler writes to its own parameter's
            // model.
            input.OnUserSet += value => model.Value = value;
            inputs.Add((input, model));
        }
        button.OnClick += HandleButtonClick;
    }

    protected override void OnDestroy()
    {
        button.ForgetListeners();
        // The handlers are lambdas that were not kept, so they cannot be removed one by one as
        // DebugWindowField does with Set.
        foreach (var (input, _) in inputs) input.ForgetListeners();
    }

    private void HandleButtonClick()
    {
        // An invocation needs a value for every parameter, not just those shown. With five
        // parameters, all five start with defaults, then the inputs overwrite 0 to 2, and 3 and 4
        // stay as they are.
        object?[] arguments = [.. methodInstance.MethodDescriptor.GetParameters().Select(ParseUtilities.GetDefaultOrNull)];
        for (int i = 0; i < inputs.Count; i++) arguments[i] = inputs[i].Model.Value;
        methodInstance.Invoke(arguments);
    }

    private sealed class ParameterValueModel(ParameterInfo parameter) : IValueModel
    {
        /// <summary>
        /// Starts from the same default that HandleButtonClick uses, so an input left alone changes
        /// nothing in the call.
        /// </summary>
        public object? Value { get; set; } = ParseUtilities.GetDefaultOrNull(parameter);
        public bool IsReadOnly => false;
        public Type ValueType => parameter.ParameterType;
        public IReadOnlyList<IDebugModifier> Modifiers { get; } = [ParseUtilities.SuppressUnhandledTypeWarningModifier];
        public object? GetValue() => Value;
    }
}
