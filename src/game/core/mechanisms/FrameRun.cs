namespace Wrenfold.Core;

/// <summary>How frames follow each other in time: on and on, and at an end round to the other one, or back.</summary>
public static class FrameRun
{
    public enum End { None, First, Last }

    /// <summary>Moves on by one frame and tells which end that has passed.</summary>
    public static End Step(ref int index, bool inverse, int count)
    {
        index += inverse ? -1 : 1;
        return index == -1 ? End.First : index == count ? End.Last : End.None;
    }

    /// <summary>Goes on from an end that was passed.</summary>
    public static void Turn(End end, ref int index, ref bool inverse, int count, bool circular)
    {
        if (!circular) inverse = !inverse;
        index = end == End.First == circular ? count - 1 : 0;
    }
}
