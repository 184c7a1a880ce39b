/*
 * Shows a picture whose tick SetChecked turns on or off, telling the assigned delegate first and
 * the event's listeners after it.
 */
namespace Mabbo.UI;

/// <summary>A picture with a tick.</summary>
public class IconChecklistItem : InterfacePart, IChecklistItem<Picture>
{
    public Image icon;
    public Transform checkMark;
    public Action? onCheckEngineEvent;
    public Action? onUncheckEngineEvent;
    public Action? onPromptEngineEvent;

    public virtual event Action<IChecklistItem<Picture>>? OnChecked;
    public virtual event Action<IChecklistItem<Picture>>? OnUnchecked;

    /// <summary>
    /// Listeners are told on each call, even if the value is unchanged; the tick is already set
    /// when they hear.
    /// </summary>
    public virtual void SetChecked(bool value)
    {
        checkMark.Active = value;
        (value ? onCheckEngineEvent : onUncheckEngineEvent)?.Invoke();
        (value ? OnChecked : OnUnchecked)?.Invoke(this);
    }

    public virtual void Prompt() => onPromptEngineEvent?.Invoke();
    public virtual void SetItemValue(Picture value) => icon.Picture = value;
}
