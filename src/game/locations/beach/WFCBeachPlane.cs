namespace Wrenfold.Custom;

/// <summary>A small plane that crosses the sky now and then, there and back.</summary>
public sealed class WFCBeachPlane : Behaviour
{
    const float SoundDelay = 0.5f;

    /// <summary>The next flight begins on the left. It is drawn looking there.</summary>
    public bool left = true;
    public float speed = 2;

    /// <summary>How long it waits between two flights, at least and about at most.</summary>
    public float startTime, endTime;
    public Vector2 leftPosition, rightPosition;
    public SoundClip? planeSound;
    public float volume = 1;

    WFEObjectAnimation? anim;

    protected override void Started()
    {
        anim = Object.First<WFEObjectAnimation>();
        Run(Fly());
    }

    Steps Fly()
    {
        while (true)
        {
            var end = (left ? rightPosition : leftPosition).X;
            Transform.LocalScale = new(left ? -1 : 1, 1, 1);
            Transform.LocalPosition = (left ? leftPosition : rightPosition).At(0);
            left = !left;
            anim.Live()?.StopAnimation(true);
            yield return Chance.Float(startTime, endTime + 1);
            anim.Live()?.PlayAnimation(true);
            WFSoundManager.Instance?.Play(planeSound, volume, SoundDelay, is3D: true, target: Transform);
            while (Transform.LocalPosition.X != end)
            {
                yield return Wait.Frame;
                Transform.LocalPosition = Transform.LocalPosition with { X = Maths.StepTo(Transform.LocalPosition.X, end, speed * Clock.FrameTime) };
            }
        }
    }
}
