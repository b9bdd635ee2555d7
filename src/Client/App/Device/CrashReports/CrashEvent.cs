namespace Vorn.Tiel.CrashReports;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Runtime.InteropServices;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

#pragma warning disable CS0649 // The service knows more fields than the game can fill.

/// <summary>A step that the program took before something went wrong.</summary>
public sealed class Breadcrumb(string timestamp, string message)
{
    public string timestamp = timestamp;
    public string message = message;
}

/// <summary>What is reported. The names are those of the service.</summary>
public class CrashEvent(string message, List<Breadcrumb> breadcrumbs)
{
    public string message = message;
    public string timestamp = Now();
    public string? logger;
    public string level = "error";
    public string platform = "csharp";
    public string release = GameConfig.Instance.VersionName;
    public Context contexts = new();
    public SdkVersion sdk = new();
    public List<Breadcrumb> breadcrumbs = breadcrumbs;
    public User user = new();
    public Tags tags = new();
    public Extra extra = new();

    /// <summary>Reports of one fingerprint count as one fault.</summary>
    public List<string> fingerprint = [];

    public static string Now() => DateTime.UtcNow.ToString("yyyy-MM-ddTHH:mm:ss", CultureInfo.InvariantCulture);

    public sealed class SdkVersion
    {
        public string name = "tiel";
        public string version = "0.0.5";
    }

    public sealed class User
    {
        public string id = "0";
    }

    public sealed class Tags
    {
        public string? playerTag;
        public string? versionCode;
        public string? revision;
        public string? serverSet;
        public string? nickName;
    }

    public sealed class Extra
    {
        public string? engineVersion;
        public string? screenOrientation;
    }

    /// <summary>The device and the program at the moment of the fault.</summary>
    public sealed class Context
    {
        public App app = new();
        public Gpu gpu = new();
        public OperatingSystem os = new();
        public Device device = new();
    }

    public sealed class App
    {
        public string? app_identifier;
        public string app_start_time = DateTime
            .UtcNow.AddSeconds(-Stage.Current.Time.RealNow)
            .ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture);
        public string? device_app_hash;
#if DEBUG
        public string build_type = "debug";
#else
        public string build_type = "release";
#endif
        public string? app_name;
        public string? app_version;
        public string? app_build;
    }

    public sealed class Gpu
    {
        public string name = Stage.Current.Display.Graphics.Name;
        public string vendor_name = Stage.Current.Display.Graphics.Vendor;
        public string version = Stage.Current.Display.Graphics.Version;
        public string api_type = Stage.Current.Display.Graphics.Api;
        public bool multi_threaded_rendering;
        public string npot_support = "Full";
    }

    public sealed class OperatingSystem
    {
        public string name = RuntimeInformation.OSDescription;
        public string? version;
        public string? raw_description;
        public string? build;
        public string? kernel_version;
    }

    public sealed class Device
    {
        private const string NoModel = "System Product Name (System manufacturer)";

        public string? name;
        public string? family;
        public string? model = Platform.Device.Model is { Length: > 0 } and not ("n/a" or NoModel) ? Platform.Device.Model : null;
        public string? model_id;
        public string? arch;
        public string cpu_description = $"{RuntimeInformation.ProcessArchitecture} × {Environment.ProcessorCount}";
        public float battery_level = Platform.Device.Battery.Percent;
        public string battery_status = Platform.Device.Battery.State;
        public string orientation = "portrait";
        public bool simulator;
        public long memory_size = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;
        public string? timezone;
        public string device_type = "Desktop";
    }
}

/// <summary>The same about something that failed.</summary>
public sealed class CrashExceptionEvent(
    string message,
    string type,
    string value,
    List<StackTraceSpec> frames,
    List<Breadcrumb> breadcrumbs
) : CrashEvent(message, breadcrumbs)
{
    public ExceptionContainer exception = new() { values = [new ExceptionSpec(type, value, frames)] };

    public sealed class ExceptionContainer
    {
        public List<ExceptionSpec> values = [];
    }

    public sealed class ExceptionSpec(string type, string value, List<StackTraceSpec> frames)
    {
        public string type = type;
        public string value = value;
        public StackTraceContainer stacktrace = new() { frames = frames };
    }

    public sealed class StackTraceContainer
    {
        public List<StackTraceSpec> frames = [];
    }
}
