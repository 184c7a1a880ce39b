/*
 * Lets a grown-up pass by typing a year of birth. Show resets the gate, stores three callbacks and
 * puts a command among the ways back; the keys then feed AddNumber, which hands the fourth digit
 * on to CheckYear. From there the way leads to Pass, to another try or to CloseAgeGateWithError,
 * while the close button, the back command and a tap beside the panel lead to CancelAgeGate.
 * yearInput and indexOfYearInput change together and block the keys while an answer is pending.
 * Furnish builds the view and connects the keys.
 */
using Mabbo.UI;
using Quillamar.AgeGate;

namespace Mabbo;

/// <summary>Asks for the year of birth on ten large keys. Three wrong years close it, and so does a tap beside it: children find out by themselves.</summary>
public class AgeGate : InterfacePart
{
    public static readonly Template<AgeGate> Template = new("AgeGate_Landscape", Furnish);

    /// <summary>
    /// Ages from 18 to 99 pass; tooOld itself no longer does.
    /// </summary>
    private const int MINIMUM_AGE = 18, tooOld = 100, attempts = 3, digits = 4;
    private const string nothingEntered = "____";
    private const float doubleTapSeconds = .5f;

    public Transform ageGateUI;
    public Transform ageGatePanel;
    public Text yearInputText;
    public Text titleText;
    public Text instructionText;
    public Text finePrintText;
    public Image numberPanelBG;

    private readonly object checkDelay = Wait.RealSeconds(.25f);
    private Action? onAgeGateSuccess, onAgeGateFailure, onAgeGateCancel;
    private string yearInput = "";
    /// <summary>
    /// The number of digits entered and thereby the place of the next one. It is -1 until the first
    /// reset, so Show has to come before any key.
    /// </summary>
    private int indexOfYearInput = -1;
    private int attemptsRemaining = -1;
    private NavigationCommand? way;
    private Routine? check;
    private Tween? shake;
    private float shownAt;

    public void SetProperties(GateProperties props)
    {
        yearInputText.Colour = props.DashColor;
        titleText.Colour = instructionText.Colour = props.TextColor;
        finePrintText.Colour = props.FinePrintColor;
        numberPanelBG.Colour = props.GradientTopColor;
    }

    public bool Show(Action? success, Action? failure, Action? cancel)
    {
        // Has to come before the callbacks are stored, because it clears them.
        ResetAgeGate();
        (onAgeGateSuccess, onAgeGateFailure, onAgeGateCancel) = (success, failure, cancel);
        ageGateUI.Active = true;
        shownAt = Time.Now;
        way = new DialogNavigationCommand(CancelAgeGate);
        ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(way);
        return true;
    }

    public void ResetAgeGate()
    {
        DropPendingAnswer();
        onAgeGateSuccess = onAgeGateFailure = onAgeGateCancel = null;
        attemptsRemaining = attempts;
        ClearInput();
    }

    public void AddNumber(int digit)
    {
        // After the fourth digit the index stays at 4 and further keys do nothing until ClearInput
        // sets it back to 0.
        if (indexOfYearInput >= digits) return;
        SetDigit(indexOfYearInput++, digit.ToString()[0]);
        // Typing 1, 9, 8, 5 gives "1___", "19__", "198_", "1985". Parsing waits for the fourth
        // digit, when no underscore is left to make it fail.
        if (indexOfYearInput == digits) CheckYear(int.Parse(yearInput));
    }

    public void DeleteNumber()
    {
        // Four digits are being looked at.
        if (indexOfYearInput is > 0 and < digits) SetDigit(--indexOfYearInput, '_');
    }

    public void CancelAgeGate()
    {
        // Closed before the callback is told: a callback that shows the gate again would otherwise
        // see it closed at once. The same order holds for failure and success.
        CloseAgeGate();
        onAgeGateCancel?.Invoke();
    }

    // Whoever opened it with a double tap meant to open it.
    private void HandleTapBeside()
    {
        // Taps in the first half second are ignored, so the second half of a double tap does not
        // cancel.
        if (Time.Now - shownAt > doubleTapSeconds) CancelAgeGate();
    }

    public void CloseAgeGateWithError()
    {
        CloseAgeGate();
        onAgeGateFailure?.Invoke();
    }

    public void CloseAgeGate()
    {
        DropPendingAnswer();
        if (way != null) ServiceContainer.GetService<INavigationService>()?.RemoveNavigationCommand(way);
        ageGateUI.Active = false;
    }

    private void CheckYear(int year)
    {
        // Counts calendar years without month or day. In 2025 the years 1926 to 2007 give 99 to 18
        // and pass; 2008 gives 17, 1925 gives 100 and a future year a negative age, which all cost
        // an attempt.
        int age = DateTime.Now.Year - year;
        // Three attempts go to 2 and 1 with a shake, whose end clears the digits for the next try;
        // the third wrong year leaves 0 and closes the gate.
        if (age is >= MINIMUM_AGE and < tooOld) StartRoutine(ref check, Pass());
        else if (--attemptsRemaining <= 0) CloseAgeGateWithError();
        else shake = ageGatePanel.PunchPosition(ageGatePanel.Right * 150, .5f, vibrato: 10, elasticity: 1).Unscaled().OnComplete(ClearInput);
    }

    private IEnumerator Pass()
    {
        // Closing or resetting the gate during this quarter of a second stops the routine, and
        // success is not reported.
        yield return checkDelay;
        // This stops check, which is this very routine, so no further yield may stand between here
        // and the callback.
        CloseAgeGate();
        onAgeGateSuccess?.Invoke();
    }

    // An answer that was still on its way must not open what is asked for next.
    private void DropPendingAnswer()
    {
        check?.Stop();
        shake?.Complete();
        shake = null;
    }

    private void ClearInput()
    {
        (yearInput, indexOfYearInput) = (nothingEntered, 0);
        ShowInput();
    }

    private void SetDigit(int place, char digit)
    {
        // Swaps one character for another, so the text keeps its four places.
        yearInput = yearInput.Remove(place, 1).Insert(place, digit.ToString());
        ShowInput();
    }

    private void ShowInput() => yearInputText.Content = string.Join(' ', yearInput.ToCharArray());

    private static void Furnish(AgeGate gate, Parts parts)
    {
        // The number panel is 3 * 132 + 2 * 18 + 76 = 508 wide.
        const float key = 132, gap = 18, numbers = 3 * key + 2 * gap + 76, slot = 134, left = 64, words = 600;
        parts.With<Canvas>(canvas => canvas.Order = 900);
        var ui = gate.ageGateUI = parts.Thing.Add("Gate");
        ((RectTransform)ui).Fill();
        // Hides the child "Gate" and not the thing that carries this component; Show and
        // CloseAgeGate switch the same child.
        ui.Active = false;
        ui.Veil().Transform.Add<Surroundings>().OnTap += gate.HandleTapBeside;
        gate.ageGatePanel = ui.Add("Panel");
        var panel = gate.ageGatePanel.Piece("slab-gate", new(1240, 740)).Transform;
        panel.Add<AnimateIn>();

        gate.titleText = Write("", Style.TITLE, 78, 118, ScriptTerms.ParentGate.pg_title, isBold: true);
        gate.instructionText = Write("", Style.TEXT, 190, 110, ScriptTerms.ParentGate.pg_description);
        gate.yearInputText = Write(nothingEntered, Style.DIGIT, 340, 150, isBold: true);
        (gate.yearInputText.Column, gate.yearInputText.Wraps, gate.yearInputText.IsRightToLeft) = (slot, false, false);
        gate.yearInputText.Rect.AnchoredPosition -= new Vector2(7, 0);
        gate.finePrintText = Write("", Style.NOTE, 535, 90, ScriptTerms.ParentGate.pg_safe_information);

        gate.numberPanelBG = panel.Piece("slab-numbers", new(numbers, 668), Side.Right, new(-36, 0));
        // Twelve places in three columns and four rows, of which the lower left one stays empty.
        // With a step of 150, place 0 is key 1 at (-150, 225), place 10 is key 0 at (0, -225) and
        // place 11 deletes.
        for (int i = 0; i < 12; i++)
        {
            if (i == 9) continue;
            int digit = i == 10 ? 0 : i + 1;
            var at = new Vector2((i % 3 - 1) * (key + gap), (1.5f - i / 3) * (key + gap));
            var button = gate.numberPanelBG.Transform.Button(i == 11 ? "key-delete" : "key", new(key), Side.Middle, at);
            button.Name = i == 11 ? "Delete" : $"Key {digit}";
            if (i == 11) button.OnClick += gate.DeleteNumber;
            else
            {
                button.sign = button.Transform.Write($"{digit}", Style.DIGIT, isBold: true).Rect;
                button.sign.AnchoredPosition += new Vector2(0, 6);
                // digit is declared inside the loop, so each key keeps its own; i would have moved
                // on by the time of the click.
                button.OnClick += () => gate.AddNumber(digit);
            }
        }
        var close = panel.Button("button-close", new(Style.SMALL), Side.UpperLeft, new(-56, 56));
        close.Name = "Close";
        close.OnClick += gate.CancelAgeGate;

        // fromTop counts downwards, hence the minus for Pin. Without a term the label keeps the
        // given text, as the year line does because SetDigit and ClearInput rewrite it.
        Text Write(string text, float size, float fromTop, float height, string? term = null, bool isBold = false)
        {
            var label = panel.Write(text, size, isBold: isBold, side: TextSide.Start);
            label.Rect.Pin(Side.UpperLeft, left, -fromTop, words, height);
            (label.Height, label.Shrinks) = (TextHeight.Middle, true);
            if (term != null) label.Reads(term);
            return label;
        }
    }
}

/// <summary>All that lies around a panel.</summary>
public sealed class Surroundings : InterfacePart
{
    public event Action? OnTap;

    protected override void OnPointerClick(Finger finger) => OnTap?.Invoke();
}
