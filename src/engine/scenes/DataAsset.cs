namespace Wrenfold.Engine;

/// <summary>Values that content sets once and that all who refer to them share.</summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>The asset has been loaded.</summary>
    protected internal virtual void SwitchedOn() { }

    /// <summary>The asset is about to be unloaded.</summary>
    protected internal virtual void SwitchedOff() { }

    internal void Switch(bool on)
    {
        try
        {
            if (on) SwitchedOn();
            else SwitchedOff();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }
}
