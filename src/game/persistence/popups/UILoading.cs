namespace Wrenfold.Core;

/// <summary>Turns while something takes its time.</summary>
public sealed class UILoading : Behaviour
{
    const float Speed = 100;

    public bool Active { get => Object.Active; set => Object.Active = value; }

    public void Show()
    {
        // Shown twice it would turn twice as fast.
        StopAll();
        Active = true;
        Run(Animate());
    }

    public void Hide()
    {
        StopAll();
        Transform.LocalAngles = Vector3.Zero;
        Active = false;
    }

    Steps Animate()
    {
        while (Active)
        {
            Transform.LocalAngles += new Vector3(0, 0, Speed * Clock.FrameTime);
            yield return Wait.Frame;
        }
    }
}
