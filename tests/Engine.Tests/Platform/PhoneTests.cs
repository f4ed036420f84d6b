/*
 * Checks notifications, sharing, saved pictures and the keyring without a window. Reminders run on
 * the host's own time, so the test moves it with Step and collects the ids that arrive. Sharing
 * goes through a delegate that notes the address and opens nothing. The keyring test puts a script
 * of its own on the PATH, so it needs a system that runs shell scripts.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Platform;

public sealed class PhoneTests
{
    [Fact]
    public void Reminders_come_when_they_are_due()
    {
        using Host host = TestHost.WithoutWindow();
        LocalNotifications notifications = Host.Phone.Notifications;
        var received = new List<int>();
        notifications.Received += (id, _, _) => received.Add(id);

        notifications.Schedule(1, "Refill", "", 5);
        // The same id again replaces the first reminder, so 1 comes at 20 seconds and not at 5.
        notifications.Schedule(1, "Refill", "", 20);
        notifications.Schedule(2, "Again", "", 5, interval: 10);
        notifications.Schedule(3, "Never", "", 5);
        notifications.Cancel(3);
        // In 21 seconds, 2 comes at 5 and 15, and 1 at 20. The third 2, due at 25, falls into the
        // time when notifications are off.
        for (int second = 0; second < 21; second++) host.Step(1);
        Assert.Equal([2, 2, 1], received);

        notifications.Enabled = false;
        host.Step(10);
        Assert.Equal(3, received.Count);
    }

    [Fact]
    public void A_shared_file_is_shown_in_its_folder_and_pictures_are_kept_apart()
    {
        string? opened = null;
        using var host = new Host(TestHost.Options with { Window = false, Open = a => (opened = a) != null });
        string picture = Path.Combine(TestHost.Folder, "a picture.png");
        File.WriteAllText(picture, "");

        Assert.True(Host.Phone.Share(picture, "", ""));
        Assert.StartsWith("file:///", opened);
        Assert.EndsWith("/data", opened);
        Assert.False(Host.Phone.Share(picture + "x", "", ""));

        // The same picture saved twice must give two results, or the second copy would replace the
        // first.
        Assert.NotEqual(Host.Phone.SavePicture(picture), Host.Phone.SavePicture(picture));
        Assert.Null(Host.Phone.SavePicture(picture + "x"));
        Directory.Delete(Path.Combine(TestHost.Folder, "pictures"), recursive: true);
    }

    [Fact]
    public void Secrets_go_to_the_keyring_or_nowhere()
    {
        if (OperatingSystem.IsWindows()) return;
        string bin = Path.Combine(TestHost.Folder, "bin");
        string path = Environment.GetEnvironmentVariable("PATH")!;
        Directory.CreateDirectory(bin);
        try
        {
            Environment.SetEnvironmentVariable("PATH", bin);
            Assert.False(Keyring.Put("Lockwork", "ann", "se cret"));
            Assert.Null(Keyring.Get("Lockwork", "ann"));

            // A stand-in that keeps the last secret in a file beside itself.
            string tool = Path.Combine(bin, "secret-tool");
            // The script takes back the old PATH, since cat and rm aren't in the one folder the
            // test leaves there. After clear the lookup has no file to print, so Get gives null.
            File.WriteAllText(tool, $"""
                #!/bin/sh
                export PATH='{path}'
                case $1 in
                    store) cat > "$0.kept" ;;
                    lookup) cat "$0.kept" ;;
                    clear) rm "$0.kept" ;;
                esac
                """);
            File.SetUnixFileMode(tool, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            Assert.True(Keyring.Put("Lockwork", "ann", "se cret"));
            Assert.Equal("se cret", Keyring.Get("Lockwork", "ann"));
            Assert.True(Keyring.Remove("Lockwork", "ann"));
            Assert.Null(Keyring.Get("Lockwork", "ann"));
        }
        finally
        {
            // The PATH belongs to the whole process, so it must come back even when an assertion
            // fails.
            Environment.SetEnvironmentVariable("PATH", path);
            Directory.Delete(bin, recursive: true);
        }
    }
}
