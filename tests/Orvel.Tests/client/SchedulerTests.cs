/*
 * Drives the scheduler by hand with DoUpdate and checks when callbacks run and that a bad one
 * stops no other.
 */
namespace Orvel.Tests;

public class SchedulerTests : CleanState
{
    [Fact]
    public void Scheduled_callbacks_run_once_and_in_order_whatever_one_of_them_does()
    {
        var told = new List<string>();
        var scheduler = Scheduler.Instance;
        scheduler.Schedule(
            1,
            "a",
            p =>
            {
                told.Add(p);
                // Scheduled during an update of 0.5 s, the delay of 0.3 s is already covered by
                // it, so "inner" runs in the same update, after "b".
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
        // Only the throwing callback is logged; the null one passes silently.
        Assert.Contains("bad callback", Assert.Single(log.Errors));
    }

    [Fact]
    public void A_callback_that_schedules_itself_lets_the_frame_end()
    {
        int calls = 0;
        void Again(string param)
        {
            // The limit ends the test even if one update kept running new callbacks. A count that
            // stays below it shows that each update stopped by itself.
            if (++calls < 9999)
                Scheduler.Instance.Schedule(0, param, Again);
        }
        Again("");
        Scheduler.Instance.DoUpdate(0.02f);
        int inOneFrame = calls;
        Scheduler.Instance.DoUpdate(0.02f);
        Assert.InRange(calls, inOneFrame + 1, 9998);
    }
}
