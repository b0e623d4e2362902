namespace Wrenfold.Core;

/// <summary>Claims silence while it is switched on.</summary>
public sealed class MuteSoundBehaviour : Behaviour
{
    RefCounter.Handle? _handle;

    protected override void SwitchedOn() => _handle = RoomMuteBehaviour.GetHandle();

    protected override void SwitchedOff()
    {
        _handle?.Dispose();
        _handle = null;
    }
}
