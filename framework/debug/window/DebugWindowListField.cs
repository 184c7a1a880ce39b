/*
 * Shows one enumerable member as a heading and a column of read-only item rows. BindModel keeps
 * the field and has ConfigureView copy the items into listMirror, write the heading and create the
 * rows. If the member carries an IPeriodicUpdateConfig, the Refresh routine compares the live
 * items with listMirror through IsAsBefore and, on a difference, destroys the rows and runs
 * ConfigureView again. Each item reaches its ListItemField wrapped in a ListItemModel.
 */
using Quillamar.DebugWindow.Models;
using Quillamar.DebugWindow.UI.InputFields;

namespace Quillamar.DebugWindow.UI;

/// <summary>A list with its items, which can be looked at.</summary>
public sealed class DebugWindowListField : InterfacePart
{
    public const int MaxDisplayItems = 99;

    public static readonly Template<DebugWindowListField> Template = new("List", (row, parts) =>
    {
        var lines = parts.With<ColumnLayout>();
        (lines.stretches, lines.fitsHeight, lines.spacing) = (true, true, new(4));
        var head = parts.Thing.Add("Name");
        ((RectTransform)head).Size = new(100, 44);
        row.label = head.Line();
        var items = parts.Thing.Add("Items").Add<ColumnLayout>();
        items.stretches = true;
        items.fitsHeight = true;
        items.spacing = new(4);
        items.padding = new(40, 0, 0, 0);
        row.listRoot = items.Transform;
    });

    public Text label;
    public Transform listRoot;
    public ITemplate<ListItemField> listItemTemplate = ListItemField.Template;
    public ITemplate<DebugWindowLabel> labelTemplate = DebugWindowLabel.Template;

    private readonly List<object?> listMirror = [];
    private IFieldInstance fieldInstance;

    public void BindModel(IFieldInstance field)
    {
        fieldInstance = field;
        ConfigureView();
        // Started after ConfigureView, so the first comparison already has a filled mirror.
        if (field.FieldDescriptor.TryGetModifier<IPeriodicUpdateConfig>(out var update)) StartRoutine(Refresh(update.PeriodSeconds));
    }

    private void ConfigureView()
    {
        var descriptor = fieldInstance.FieldDescriptor;
        object? value = fieldInstance.GetValue();
        if (value == null)
        {
            label.Content = descriptor.GetUserFacingName() + " (list is null)";
            return;
        }
        if (value is not IEnumerable items)
        {
            Log.Error($"{descriptor.ValueType.FullName} {descriptor.Name} is not assignable to IList");
            return;
        }
        // The mirror is a copy because a list changed in place is still the same object, and
        // comparing it with itself would show no change.
        listMirror.Clear();
        foreach (object? item in items) listMirror.Add(item);
        label.Content = $"{descriptor.GetUserFacingName()} (count: {listMirror.Count})";
        for (int i = 0; i < Math.Min(listMirror.Count, MaxDisplayItems); i++)
            Create(listItemTemplate, under: listRoot).BindModel(i, new ListItemModel(listMirror[i], descriptor.Modifiers));
        // With 120 items, 99 get rows and the label reads "21 more item(s) not shown...".
        if (listMirror.Count > MaxDisplayItems)
            Create(labelTemplate, under: listRoot).SetText($"{listMirror.Count - MaxDisplayItems} more item(s) not shown...");
    }

    private IEnumerator Refresh(float seconds)
    {
        while (true)
        {
            yield return Wait.RealSeconds(seconds);
            if (fieldInstance.GetValue() is not IEnumerable items) yield break;
            if (IsAsBefore(items)) continue;
            // Walks a copy of the children, so destroying rows cannot disturb the loop.
            foreach (var row in listRoot.Children.ToArray()) row.Destroy();
            ConfigureView();
        }
    }

    private bool IsAsBefore(IEnumerable items)
    {
        int count = 0;
        foreach (object? item in items)
        {
            // The count check comes first, so a longer list never reads past the mirror: against
            // [1, 2], the third item of [1, 2, 3] returns false. Value types are compared by
            // Equals, since boxing makes a new object each time; others count as unchanged only if
            // they are the same object, or both null.
            if (count == listMirror.Count || !(item is ValueType ? item.Equals(listMirror[count]) : ReferenceEquals(item, listMirror[count]))) return false;
            count++;
        }
        return count == listMirror.Count;
    }

    private sealed class ListItemModel(object? listItem, IReadOnlyList<IDebugModifier> modifiers) : IValueModel
    {
        public bool IsReadOnly => true;
        /// <summary>
        /// A null item has no runtime type to ask, so it is presented as a string.
        /// </summary>
        public Type ValueType { get; } = listItem?.GetType() ?? typeof(string);
        public IReadOnlyList<IDebugModifier> Modifiers => modifiers;
        public object? GetValue() => listItem;
    }
}

public sealed class ListItemField : InterfacePart
{
    public static readonly Template<ListItemField> Template = new("Item", (row, parts) =>
    {
        ((RectTransform)parts.Thing).Size = new(100, 44);
        row.indexText = parts.Thing.Line();
        row.inputFieldContainer = InputFieldContainer.On(parts.Thing, from: .12f);
    });

    public Text indexText;
    public InputFieldContainer inputFieldContainer;

    public void BindModel(int index, IValueModel model)
    {
        indexText.Content = index.ToString();
        inputFieldContainer.BindModel(model);
    }
}
