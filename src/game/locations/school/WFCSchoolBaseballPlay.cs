/*
 * Plays an endless rally between the holder of the bat and the holder of the glove. Take and Leave
 * keep the two roles up to date as things enter and leave hands; both stop the running play first,
 * and Take starts it anew once both roles and the ball are known. Play sends the ball from glove
 * to bat and back with YBounce and counts hits in cicle, until one goes to the window and
 * BackLater breaks it through SetBroken. Play reads the roles unchecked during a round, so change
 * them only after StopPlaying.
 */
namespace Wrenfold.Custom;

/// <summary>
/// Somebody with a glove throws the ball, somebody with a bat hits it back. Each third hit breaks a window, which is whole
/// again after a minute.
/// </summary>
public sealed class WFCSchoolBaseballPlay : WFBehaviour
{
    const float RepairTime = 60, PauseTime = 2, Height = 1;
    const int HitsForAWindow = 3;

    /// <summary>Both players stand between these places of the world.</summary>
    const float FieldStart = 225.66f, FieldEnd = 233.9f;

    /// <summary>One of the two things that it takes, and whoever holds it.</summary>
    sealed class Role
    {
        internal WFDraggableObject? Player;

        /// <summary>Where it meets the ball.</summary>
        internal Transform? Middle;

        /// <summary>
        /// Both ends are excluded: a player at 230 is ready, one at 233.9 is not. Someone without a
        /// Creature counts as not in the menu.
        /// </summary>
        internal bool IsReady => Middle.Live() != null && Player.Live() is { Object.IsShown: true, WorldPositionX: > FieldStart and < FieldEnd } player && player.Object.First<Creature>()?.IsInMenu() != true;
    }

    public RComponent bat = new(), glove = new();

    /// <summary>The window as it is broken, and how that looks from within.</summary>
    public RComponent yardWindow = new(), headmasterWindow = new();
    public SoundClip? batHitBall, windowBreak;

    /// <summary>Hits since somebody began to play, or since the window was mended.</summary>
    [Unsaved] public int cicle;
    [Unsaved] public bool isBroken;

    readonly Role batter = new(), catcher = new();
    readonly OneRun play;
    OwnedSound? hitContr, breakContr;
    BackLater? window;
    Transform? ball;

    public WFCSchoolBaseballPlay() => play = new(this);

    static bool ShowsYard => WFCameraManager.Instance?.currentRoom is { } room && room.RoomName.Contains("Yard");

    protected override void Started()
    {
        (hitContr, breakContr) = (new(this, batHitBall), new(this, windowBreak));
        RefWait.When(this, () => Hear(bat, batter), bat);
        RefWait.When(this, () => Hear(glove, catcher), glove);
        RefWait.When(this, () => window = new(this, RepairTime, false, SetBroken), yardWindow, headmasterWindow);
        SaveCare.Of(this).Settle(() =>
        {
            StopPlaying();
            window?.Return();
        });
    }

    void Hear(RComponent reference, Role role)
    {
        var thing = reference.GetTarget<WFDraggableObject>()!;
        Things.Hear(this, thing, leave: (_, _) => Leave(role), come: (_, socket) =>
        {
            if (ShowsYard) Take(thing, socket, role);
        });
        AtEnd(() => Leave(role));
        // Whoever has it since yesterday goes on.
        if (thing.CurrentSocketParent is { } hand) Take(thing, hand, role);
    }

    void Take(WFDraggableObject thing, WFSocket socket, Role role)
    {
        if (!socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand) && !socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharRightHand)) return;
        // Comes after the hand check, so a socket that is no hand leaves the role as it was.
        Leave(role);
        if (socket.Object.FirstAbove<WFECharacterController>()?.DraggableObject is not { } player) return;
        // Somebody who has both is heard once.
        if (player != batter.Player && player != catcher.Player) Follow(player, true);
        (role.Player, role.Middle) = (player, SportsThing.Part(thing.Object, SportsThing.Middle));
        if (role == catcher) ball = SportsThing.Part(thing.Object, "ball");
        PlayGame();
    }

    void Leave(Role role)
    {
        StopPlaying();
        // The role is emptied before the comparison, so someone who drops the bat but still has
        // the glove equals catcher.Player and stays followed.
        var player = role.Player.Live();
        (role.Player, role.Middle) = (null, null);
        if (player != null && player != batter.Player && player != catcher.Player) Follow(player, false);
    }

    void Follow(WFDraggableObject player, bool follow)
    {
        // Removing a handler that is not there does nothing, so following twice still leaves one
        // subscription.
        player.OnPointerDown -= Char_OnPointerDown;
        player.OnPointerUp -= Char_OnPointerUp;
        if (!follow) return;
        player.OnPointerDown += Char_OnPointerDown;
        player.OnPointerUp += Char_OnPointerUp;
    }

    /// <summary>
    /// Pressing a player also loses the count: two hits before it do not help towards the window.
    /// </summary>
    void Char_OnPointerDown(object sender, Vector2 position) => StopPlaying();

    void Char_OnPointerUp(object sender, Vector2 position) => PlayGame();

    public void PlayGame()
    {
        StopPlaying();
        if (batter.Middle.Live() != null && catcher.Middle.Live() != null && ball.Live() != null) play.Start(Play());
    }

    public void StopPlaying()
    {
        play.Stop();
        cicle = 0;
        HideBall();
    }

    /// <summary>Into the glove.</summary>
    void HideBall()
    {
        if (ball.Live() is not { } thrown) return;
        thrown.LocalPosition = Vector3.Zero;
        ShowBall(false);
    }

    void ShowBall(bool shown)
    {
        if (ball!.Object.First<SpriteDisplay>() is { } picture) picture.Enabled = shown;
    }

    /// <summary>
    /// Readiness is asked only before a throw, so a round that has begun is flown to its end.
    /// Waiting here keeps cicle, unlike StopPlaying.
    /// </summary>
    Steps Play()
    {
        while (true)
        {
            // Nobody throws while the other one is elsewhere, or in the tray.
            while (!ShowsYard || !batter.IsReady || !catcher.IsReady)
            {
                HideBall();
                yield return Wait.Frame;
            }
            ShowBall(true);
            yield return Wait.Inner(YBounce(catcher.Middle!, batter.Middle!));
            hitContr!.Play();
            cicle++;
            // Hits 1 and 2 go back to the glove, hit 3 to the window. While it is broken cicle
            // climbs on to 4, 5 and more, and the ball goes back each time; SetBroken(false) sets
            // it to 0, so three new hits are needed.
            if (cicle < HitsForAWindow || isBroken || yardWindow.GetTarget<SpriteDisplay>() is not { } target) yield return Wait.Inner(YBounce(batter.Middle!, catcher.Middle!));
            else
            {
                yield return Wait.Inner(YBounce(batter.Middle!, target.Transform));
                HideBall();
                window!.Go();
                breakContr!.Play();
            }
            yield return PauseTime;
        }
    }

    /// <summary>
    /// One flight lasts about a second, since t grows by frame time: at 0.02 a frame, some 50
    /// steps. Both ends are read in each frame, so the ball follows players who move.
    /// </summary>
    Steps YBounce(Transform startPoint, Transform endPoint)
    {
        for (var t = 0f; t < 1; t += Clock.FrameTime)
        {
            ball!.Position = new(Arc.At(startPoint.Position.Flat(), endPoint.Position.Flat(), Height, t), 0);
            yield return Wait.Frame;
        }
    }

    public void RepairWindow() => window?.Return();

    void SetBroken(bool broken)
    {
        isBroken = broken;
        if (!broken) cicle = 0;
        foreach (var pane in (RComponent[])[yardWindow, headmasterWindow])
            if (pane.GetTarget<SpriteDisplay>() is { } picture) picture.Enabled = broken;
    }
}
