/*
 * Swings an aim between two angles, and each press of the play button switches between starting
 * and stopping, depending on isPlaying. StartGame binds the buttons again after the base has run,
 * then starts the swing. The tween repeats until StopMoveAim ends it by its name.
 */
namespace Wrenfold.Custom;

/// <summary>Something that swings from one press to the next.</summary>
public sealed class WFCFrimble1HammerGamePrototype : WFCFrimble1Game
{
    const string Swing = "MoveAim";

    public SceneObject? aim;
    public Vector3 startRotation = new(0, 0, 40), endRotation = new(0, 0, -40);

    /// <summary>Degrees a second.</summary>
    public float speed = 1;
    public Ease easyType = Ease.InOutSine;

    /// <summary>Kept for saves.</summary>
    public string tweenName_MoveAim = "";

    protected override void PlayButton_OnPointerDown(object sender, Vector2 position)
    {
        if (isPlaying) StopGame();
        else StartGame();
    }

    public override void StartGame()
    {
        base.StartGame();
        // The next press stops it.
        BindButtons();
        StartMoveAim();
    }

    public void StartMoveAim()
    {
        if (aim.Live() is not { } swinging)
        {
            Log.Info($"{Name}: {aim} is NULL!");
            return;
        }
        // Stopping leaves the aim at the angle it had, so every start puts it back first. From 40
        // to -40 degrees is 80 degrees, which at speed 1 takes 80 seconds one way.
        swinging.Transform.Angles = startRotation;
        Tweens.RotateTo(swinging, new() { Name = Swing, To = endRotation, Speed = speed, Ease = easyType, Loop = Loop.BackAndForth, Owner = this });
    }

    public override void StopGame()
    {
        isPlaying = false;
        StopMoveAim();
    }

    public void StopMoveAim()
    {
        if (aim.Live() is { } swinging) Tweens.Stop(swinging, Swing);
    }
}
