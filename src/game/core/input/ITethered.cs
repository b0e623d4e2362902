namespace Wrenfold.Core;

/// <summary>Hangs on a hose or a cable, which reaches only so far: nobody carries it into another place.</summary>
public interface ITethered;
