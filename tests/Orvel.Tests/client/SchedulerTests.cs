namespace Orvel.Tests;

public class SchedulerTests : CleanState
{
    [Fact]
    public void Each_run_fires_once_in_order_whatever_a_callback_does()
    {
        var told = new List<string>();
        var scheduler = Scheduler.Instance;
        scheduler.Schedule(
            1,
            "a",
            p =>
            {
                told.Add(p);
                scheduler.Schedule(0.3f, "inner", told.Add);
            }
        );
        scheduler.Schedule(1, "bad", _ => throw new InvalidOperationException("bad callback"));
        scheduler.Schedule(1, "none", null);
        scheduler.Schedule(1, "b", told.Add);
        scheduler.DoUpdate(0.5f);
        Assert.Empty(told);
        scheduler.DoUpdate(0.5f);
        Assert.Equal(["a", "b", "inner"], told);
        scheduler.DoUpdate(5);
        Assert.Equal(3, told.Count);
        Assert.Contains("bad callback", Assert.Single(log.Errors));
    }
}
