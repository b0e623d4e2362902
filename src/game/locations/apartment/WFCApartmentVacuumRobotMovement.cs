namespace Wrenfold.Custom;

/// <summary>It drives its round through the room, on and on, and rests at each point of it.</summary>
public sealed class WFCApartmentVacuumRobotMovement : WFBehaviour
{
    const float WayTime = 3, RestTime = 0.5f;

    /// <summary>The points of its round, beside its parent.</summary>
    public Vector3[] coordinates = [];

    SortGroup? sortingGroup;

    protected override void Started()
    {
        Fill(out sortingGroup);
        UpdateSortingOrder();
        Run(MoveTheVacuumRobot());
    }

    /// <summary>What stands further down is nearer.</summary>
    public void UpdateSortingOrder()
    {
        if (sortingGroup.Live() is { } group) group.SortingOrder = WFUtilities.GetOrderByY(WorldPositionY);
    }

    Steps MoveTheVacuumRobot()
    {
        while (true)
        {
            yield return RestTime;
            foreach (var point in coordinates)
            {
                var from = LocalPosition;
                for (var passed = 0f; passed < WayTime;)
                {
                    yield return Wait.Frame;
                    passed += Clock.FrameTime;
                    LocalPosition = Maths.Blend(from, point.Flat(), MathF.Min(1, passed / WayTime));
                    UpdateSortingOrder();
                }
                yield return RestTime;
            }
        }
    }
}
