/*
 * Builds texts about memory and hardware from the native bridge, the engine's device data and the
 * .NET runtime. GetMemory sends its byte counts through GetFormatValue, while GetSystemInfo
 * assembles its lines with two local functions. Both read NativeCenter.Instance without a null
 * check, so the bridge must exist before either is called.
 */
using System;
using System.Globalization;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Information about the machine for the testers' screen.</summary>
public static class DebugHelper
{
    /// <summary>
    /// The limits are inclusive, so 1024 gives "1024.00B" and 1025 gives "1.001KB". There is no
    /// unit above MB: 3 GB appear as "3072.000MB". Negative values fall into the first case and are
    /// shown in bytes.
    /// </summary>
    public static string GetFormatValue(long value) => value switch
    {
        <= 1024 => value.ToString("0.00", CultureInfo.InvariantCulture) + "B",
        <= 1048576 => (value * (1 / 1024f)).ToString("0.000", CultureInfo.InvariantCulture) + "KB",
        _ => (value * (1 / 1048576f)).ToString("0.000", CultureInfo.InvariantCulture) + "MB",
    };

    public static string GetMemory()
    {
        var bridge = NativeCenter.Instance!;
        // The editor reports the engine's own heap, other builds the memory of the system and the
        // app. Only the bridge methods of the chosen branch are called.
        var own = MacroDefinition.ENGINE_EDITOR
            ? "Engine能够分配到的内存：" + GetFormatValue(bridge.GetTotalReservedMemoryLong()) + " "
                + "Engine已使用的内存：" + GetFormatValue(bridge.GetTotalAllocatedMemoryLong()) + "\n"
                + "Engine空闲中的内存：" + GetFormatValue(bridge.GetTotalUnusedReservedMemoryLong()) + "  "
            : "系统可用内存：" + GetFormatValue(bridge.GetSystemAvailableMemory()) + " "
                + "App已使用内存：" + GetFormatValue(bridge.GetAppUsingMemory()) + "\n";
        // The committed size dates from the latest garbage collection, whereas
        // GetTotalMemory(false) is read now without forcing one, so the two need not match
        // exactly. The disk figures get a fixed "MB" and must not pass through GetFormatValue,
        // which expects bytes.
        return own
            + "GPU分配内存：" + GetFormatValue(SystemInfo.GraphicsMemoryInUse) + "  "
            + "Managed分配内存：" + GetFormatValue(GC.GetGCMemoryInfo().TotalCommittedBytes) + "\n"
            + "Managed使用内存：" + GetFormatValue(GC.GetTotalMemory(false)) + "  "
            + "临时分配器的内存：" + GetFormatValue(0) + "\n" // there is none here: the stack does its work
            + "系统总共空间大小：" + bridge.GetTotalSpace(true) + "MB  "
            + "系统已用空间大小：" + bridge.GetBusySpace(true) + "MB\n"
            + "系统可用空间大小：" + bridge.GetAvailableSpace(true) + "MB  ";
    }

    public static string GetSystemInfo()
    {
        var card = SystemInfo.Graphics;
        var text = new StringBuilder();
        // Appends straight to the builder with invariant formatting. A null value leaves just the
        // label and the line end.
        void Line(string label, object? value, string end = "\n") =>
            text.Append(CultureInfo.InvariantCulture, $"{label}{value}{end}");
        void Can(string label, bool supported, string end = "\n") => Line(label, supported ? "supported" : "not supported", end);

        Line("SafeArea ：", Screen.SafeArea);
        Line("ScreenTopMargin ：", NativeCenter.Instance!.GetScreenTopMargin());
        Line("DPI：", Screen.Dpi);
        Line("分辨率：", $"{Screen.DisplaySize.X} x {Screen.DisplaySize.Y}");
        Line("操作系统：", SystemInfo.OperatingSystem);
        Line("系统内存：", SystemInfo.MemoryMegabytes, "MB \n");
        Line("处理器：", SystemInfo.Processor);
        Line("处理器数量：", Environment.ProcessorCount);
        Line("显卡：", card.Name);
        Line("显卡类型：", card.Api);
        Line("显存：", card.MemoryMegabytes, "MB \n");
        Line("显卡标识：", card.Id);
        Line("显卡供应商：", card.Vendor);
        Line("显卡供应商标识码：", card.VendorId);
        Line("设备模式：", Machine.Current.DeviceModel);
        Line("设备名称：", Environment.MachineName);
        Line("设备类型：", "Desktop");
        // The longer ending puts a line with a single space between the device and the project.
        Line("设备标识：", DeviceIdUtil.deviceUniqueIdentifier, "\n \n");
        Line("项目名称：", "Cinderhold");
        Line("项目ID：", Machine.Identifier);
        Line("项目版本：", Machine.Version);
        // This is the version of the .NET runtime.
        Line("Engine版本：", Environment.Version);
        Line("公司名称：", "Cinderhold", card.IsMultiThreaded ? " multi-threaded\n" : "\n");
        Line("Max Texture Size: ", card.MaxTextureSize);
        Line("Max Cubemap Size: ", card.MaxCubemapSize);
        // The fixed values in this list are not queried from the device; instancing is.
        Can("Accelerometer: ", false);
        Can("Gyro: ", false);
        Can("Location Service: ", false);
        Can("Image Effects: ", true);
        Can("RenderToCubemap: ", false);
        Can("Compute Shaders: ", false);
        Can("Shadows: ", false);
        Can("Instancing: ", Graphics.Device.SupportsInstancing);
        Can("Motion Vectors: ", false);
        Can("3D Textures: ", false);
        Can("3D Render Textures: ", false);
        Can("2D Array Textures: ", false);
        // The empty ending keeps the text from closing with a line break.
        Can("Cubemap Array Textures: ", false, "");
        return text.ToString();
    }
}
