/*
 * Carries the label and the mark that UIMathBoard rewrites with each sum.
 */
namespace Wrenfold.Core;

public sealed class UITextButton : UIClickable
{
    public LabelElement? txt;
    [Unsaved] public bool isCorrect;
}
