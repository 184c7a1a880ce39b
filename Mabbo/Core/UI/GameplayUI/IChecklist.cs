namespace Mabbo.UI;

/// <summary>A list of things to find or to make, with a tick for each that is done.</summary>
public interface IChecklist<T>
{
    void SetupList(List<T> values);
    void ClearList();
    void Check(int index);
    void Uncheck(int index);
    void CheckAll();
    void UncheckAll();
    /// <summary>Draws the eye to one of them.</summary>
    void Prompt(int index);
}

public interface IChecklistItem<T>
{
    event Action<IChecklistItem<T>>? OnChecked;
    event Action<IChecklistItem<T>>? OnUnchecked;

    void SetChecked(bool value);
    void Prompt();
    void SetItemValue(T value);
}

/// <summary>A part of the interface that comes and goes.</summary>
public interface IHideableUIElement
{
    bool IsVisible();
    void Reveal();
    void Hide();
    void Reveal(Action? onComplete);
    void Hide(Action? onComplete);

    void Toggle(bool shouldBeVisible)
    {
        if (shouldBeVisible) Reveal();
        else Hide();
    }
}
