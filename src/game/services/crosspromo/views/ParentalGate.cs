/*
 * Asks for the sum of two small numbers and tells by ShowAsync whether it was answered. Clicks and
 * ShowAsync meet in _numbers: a click leaves its number there only if it settles the matter, and
 * ShowAsync looks each frame until the list is no longer empty. The object removes itself at the
 * end, so one instance serves one question.
 */
namespace CrossPromo;

/// <summary>A sum with nine answers.</summary>
public sealed class ParentalGate : Behaviour
{
    /// <summary>No sum ever is.</summary>
    const int GaveUp = -1;

    /// <summary>The first stands for 1.</summary>
    [Stored] ButtonElement[] _buttons = [];
    [Stored] LabelElement[] _numberTexts = [];
    [Stored] ButtonElement? _closeButton;

    /// <summary>How many wrong answers are forgiven.</summary>
    public int allowedMistakes;

    int sum, _buttonIterator;
    AnimatorComponent?[] _buttonAnimators = [];
    readonly List<int> _numbers = [];
    Routine?[] routines = [];

    protected override void Created()
    {
        _buttonAnimators = new AnimatorComponent?[_buttons.Length];
        routines = new Routine?[_buttons.Length];
        for (var i = 0; i < _buttons.Length; i++)
        {
            // A copy for each turn, as the handlers would otherwise share the loop variable and
            // see its final value.
            var index = i;
            _buttons[i].Clicked += () => ClickedNumber(index);
            _buttonAnimators[i] = _buttons[i].Object.First<AnimatorComponent>();
        }
        if (_closeButton.Live() is { } close) close.Clicked += CloseClicked;
        sum = GenerateMathOperation();
    }

    int GenerateMathOperation()
    {
        var first = Chance.Int(1, 9);
        var second = Chance.Int(1, 10 - first);
        _numberTexts[0].Text = $"{first}";
        _numberTexts[1].Text = $"{second}";
        return first + second;
    }

    /// <summary>
    /// Stays in the list if right, or if no mistake is left; else it is taken out again. With sum 7
    /// and one mistake allowed, a first 3 is forgiven and a second 3 ends the gate with false.
    /// </summary>
    public void ClickedNumber(int index)
    {
        _buttonAnimators[index].Live()?.Trigger("Tapped");
        _buttonIterator = index;
        _numbers.Add(index + 1);
        if (_numbers[0] == sum || allowedMistakes < 1) return;
        _numbers.Remove(index + 1);
        SubstractTry();
    }

    void SubstractTry()
    {
        // Stops an earlier blend on this button, so that two do not set its colour at once.
        routines[_buttonIterator]?.Stop();
        routines[_buttonIterator] = Run(WrongButtonColorLerp(_buttons[_buttonIterator].Object.First<Element>()!));
        allowedMistakes--;
    }

    /// <summary>Red for a moment.</summary>
    static Steps WrongButtonColorLerp(Element image)
    {
        for (var share = 0f; share < 1;)
        {
            share += 2 * Clock.FrameTime;
            // The last step may carry share past 1; capped, it ends in full white.
            image.Color = Maths.Blend(Color.Red, Color.White, Math.Min(share, 1));
            yield return Wait.Frame;
        }
    }

    public void CloseClicked()
    {
        // Cleared first, since only the first number is compared with the sum.
        _numbers.Clear();
        _numbers.Add(GaveUp);
    }

    public async Task<bool> ShowAsync(CancellationToken cancellation)
    {
        try
        {
            while (_numbers.Count == 0)
            {
                cancellation.ThrowIfCancellationRequested();
                await MainThread.NextFrame();
                if (IsRemoved) return false;
            }
            return _numbers[0] == sum;
        }
        finally
        {
            if (!IsRemoved) Object.Remove();
        }
    }
}
