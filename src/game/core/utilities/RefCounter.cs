/*
 * Keeps a number that rises when a handle is made and falls when that handle is first disposed of.
 * CountChanged is raised after each change, so listeners already read the new count.
 */
namespace Wrenfold.Core;

/// <summary>Counts claims. Each claim is a handle that gives it back when disposed of.</summary>
public sealed class RefCounter
{
    uint _refCount;

    public event Action<RefCounter, uint>? CountChanged;

    public uint RefCount => _refCount;

    public Handle GetHandle() => new(this);

    public sealed class Handle : IDisposable
    {
        RefCounter? _machine;

        internal Handle(RefCounter machine)
        {
            _machine = machine;
            machine._refCount++;
            machine.CountChanged?.Invoke(machine, machine._refCount);
        }

        public void Dispose()
        {
            if (_machine is not { } machine) return;
            // Forgetting the counter first makes a second Dispose do nothing, so one claim is
            // never given back twice.
            _machine = null;
            machine._refCount--;
            machine.CountChanged?.Invoke(machine, machine._refCount);
        }
    }
}
