/*
 * Shows how a chosen permission stands and walks through asking for it: Explain gives the reason
 * in a popup, and its yes leads to the request. While the page is switched on with DesktopApps,
 * Ask is its Asked handler: it puts up the question and returns a task, which stays open until
 * Answer completes it.
 */
namespace Wrenfold.Harness;

using Permission = FrameworkAndroidPluginInterface.AndroidPermission;

/// <summary>The way to a permission as a phone has it: the game says why, and somebody answers.</summary>
public sealed class PermissionPage : Behaviour
{
    public ChoiceElement? permission;
    public ButtonElement? ask;
    public LabelElement? result, question;

    /// <summary>One for each <see cref="PermissionAnswer"/>.</summary>
    public ButtonElement[] answers = [];

    TaskCompletionSource<PermissionAnswer>? asked;

    protected override void Created()
    {
        permission!.Fill(Enum.GetNames<Permission>());
        permission.Chose += _ => Show();
        ask!.Clicked += Explain;
        for (var i = 0; i < answers.Length; i++)
        {
            // Each handler needs its own copy; with i itself captured, every button would answer
            // with the loop's final value.
            var answer = (PermissionAnswer)i;
            answers[i].Clicked += () => Answer(answer);
        }
    }

    protected override void SwitchedOn()
    {
        if (Device.Apps is DesktopApps desktop) desktop.Asked = Ask;
        Show();
    }

    protected override void SwitchedOff()
    {
        if (Device.Apps is DesktopApps desktop) desktop.Asked = null;
        // Whoever still awaits an answer gets Denied, since the buttons go away with the page.
        Answer(PermissionAnswer.Denied);
    }

    void Explain()
    {
        // The chosen index is cast straight to the enum, so its values must run from 0 without
        // gaps.
        var wanted = (Permission)permission!.Chosen;
        var isBlocked = FrameworkAndroidPluginInterface.IsBlocked(wanted);
        var reason = PermissionHandler.Instance!.PermissionUi!;
        reason.ShowPopup(isBlocked, "permission", "yes", true, "no", Go, reason.Hide, showWarning: isBlocked);

        void Go()
        {
            reason.Hide();
            if (isBlocked) FrameworkAndroidPluginInterface.OpenSettings();
            FrameworkAndroidPluginInterface.RequestPermission(wanted, Show, Show, Show);
        }
    }

    Task<PermissionAnswer> Ask(string name)
    {
        // Closes an earlier question first; once asked is replaced, nothing could complete its
        // task.
        Answer(PermissionAnswer.Denied);
        question!.Text = $"May the game use\n{name}?";
        question.Object.Active = true;
        return (asked = new()).Task;
    }

    void Answer(PermissionAnswer answer)
    {
        question!.Object.Active = false;
        asked?.TrySetResult(answer);
    }

    void Show()
    {
        var wanted = (Permission)permission!.Chosen;
        result!.Text = FrameworkAndroidPluginInterface.IsPermitted(wanted) ? "allowed"
            : FrameworkAndroidPluginInterface.IsBlocked(wanted) ? "denied, and never asked again" : "denied";
    }
}
