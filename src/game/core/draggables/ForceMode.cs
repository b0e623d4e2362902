namespace Wrenfold.Core;

/// <summary>A push acts for one physics step, a kick at once.</summary>
public enum ForceMode { Push, Kick }
