namespace Wrenfold.Custom.Hospital;

/// <summary>The place beside it takes flat balloons only.</summary>
public sealed class WFCAcceptBalloon : WFBehaviour
{
    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, static thing => !WFCHospitalBalloon.IsFlatOne(thing));
    }
}
