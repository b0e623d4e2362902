/*
 * Holds back an action until a small sum is solved. Show stores the action and sets the first sum;
 * a tap on an answer reaches HandleClick, which either sets a new sum with a hint or closes the
 * board and runs the action. Hide drops the stored action, so closing the board in any other way
 * runs nothing.
 */
namespace Wrenfold.Core;

/// <summary>A little sum that keeps small children from what is for their parents.</summary>
public sealed class UIMathBoard : Behaviour, ICanHide
{
    const int LargestSum = 9;

    public LabelElement? txtQuestion;

    /// <summary>Three of them.</summary>
    public List<UITextButton> txtBtnAnswers = [];
    public LabelElement? txtTryAgain;
    public UIClickable? _closeButton;
    Action? _action;

    protected override void Started()
    {
        foreach (var button in txtBtnAnswers) button.OnClickThis += HandleClick;
        if (_closeButton.Live() is { } close)
        {
            close.OnClick += Hide;
            AtEnd(() => close.OnClick -= Hide);
        }
    }

    /// <summary>Does what only parents should, after the sum where there is one.</summary>
    public static void AskParent(Action then)
    {
        if (UICanvasMainScene.Instance.Live()?.screenParentalControl.Live() is { } sum) sum.Show(then);
        else then();
    }

    /// <param name="success">What a right answer leads to.</param>
    public void Show(Action success)
    {
        _action = success;
        Equation();
        ShowHint(false);
        Object.Active = true;
    }

    public void Hide()
    {
        _action = null;
        Object.Active = false;
    }

    /// <summary>Whoever cannot read opens it by accident and goes on beside it.</summary>
    protected override void Frame()
    {
        if (Interface.IsBeside(Object)) Hide();
    }

    void HandleClick(UIClickable button)
    {
        // A button whose uniqueID lacks "answer" is ignored, even if it is in the list.
        if (button is not UITextButton answer || !answer.uniqueID.Contains("answer")) return;
        if (!answer.isCorrect)
        {
            ShowHint(true);
            Equation();
            return;
        }
        // Taken before Hide, which clears the field, and run after it, so an action that shows the
        // board again is not undone.
        var action = _action;
        Hide();
        Input.IgnoreSecondTap();
        action?.Invoke();
    }

    void ShowHint(bool shown)
    {
        if (txtTryAgain.Live() is { } hint) hint.Enabled = shown;
    }

    void Equation()
    {
        var addends = new Randomizer(1, 8);
        var a = addends.getRandom();
        // The first addend stays and only the second is redrawn: 6 and 5 make 11, so it draws on
        // until it gets 3 or less.
        var c = addends.getRandom();
        while (a + c > LargestSum) c = addends.getRandom();

        var others = new Randomizer(1, 8);
        ReadOnlySpan<int> answers = [a + c, DrawExcept(others, a + c), DrawExcept(others, a + c)];
        var places = new Randomizer(0, 2);
        // Index 0 holds the right answer; the drawn place decides which button shows it.
        for (var i = 0; i < answers.Length; i++)
        {
            var button = txtBtnAnswers[places.getRandom()];
            button.txt!.Text = $"{answers[i]}";
            button.isCorrect = i == 0;
        }
        txtQuestion!.Text = $"{a}+{c} = ?";
    }

    /// <summary>
    /// For 3+4 a drawn 7 is passed over and the next number taken.
    /// </summary>
    static int DrawExcept(Randomizer numbers, int except) => numbers.getRandom() is var drawn && drawn != except ? drawn : numbers.getRandom();
}
