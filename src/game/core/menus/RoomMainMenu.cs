namespace Wrenfold.Core;

/// <summary>Wakes up the title of a menu room, piece by piece, and then offers the play button.</summary>
public sealed class RoomMainMenu : WFBehaviour
{
    public AnimatorComponent[] titleAnimations = [];
    public WFClickableObject? btnPlay;

    protected override void Created()
    {
        if (btnPlay.Live() is { } hidden) hidden.Active = false;
    }

    protected override void Started() => Run(YShowTitle());

    Steps YShowTitle()
    {
        yield return Wait.EndOfFrame;
        for (var i = 0; i < titleAnimations.Length; i++)
        {
            titleAnimations[i].Live()?.Play("play");
            yield return i == 0 ? 1 : 0.5f;
        }
        // Children press it at once, and until the world is there nobody listens.
        while (WFGameManager.Instance is { gameStarted: false } or { IsLoading: true }) yield return Wait.Frame;
        if (btnPlay.Live() is { } shown) shown.Active = true;
    }
}
