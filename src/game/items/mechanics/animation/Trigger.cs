namespace Wrenfold.Custom;

/// <summary>Lets something that happens elsewhere change what an animation does next. Its owner starts it once.</summary>
[Record]
public abstract class Trigger
{
    public WFBehaviour? trigger;
    public WFCMallAnim? target;

    public void Start()
    {
        if (trigger.Live() != null && target.Live() != null) Init();
    }

    protected abstract void Init();
}
