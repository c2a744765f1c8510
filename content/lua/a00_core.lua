-- Short names for the client's facades, classes, jobs that wait for something, and forms.

Conf, Mod, UI = ScriptInterface.ConfigMgrInterface, ScriptInterface.GameModule, ScriptInterface.UIScriptInterface
Send, Func, Sound = ScriptInterface.GameSend, ScriptInterface.UserFunc, ScriptInterface.AudioInterface

-- The client makes <name>.new(...) and looks members up in the entry "mt".
function Class(name, base)
  local c = setmetatable({}, {__index = base})
  _G[name] = c
  c.new = function(...)
    local o = setmetatable({mt = c}, {__index = c})
    if c.Init then o:Init(...) end
    return o
  end
end

-- The base of all screens: what the template names in its references becomes a member.
Class("View")
function View:Init(node)
  self.node = node
  node:AutoBindRefCtrl(self)
end

-- Called by the form; a screen that has something to do then defines its own.
function View:OnShow() end
function View:OnHide() end

local jobs, forms = {}, {}

-- Does something once, as soon as a condition holds.
function When(cond, act) jobs[#jobs + 1] = {cond, act} end

function RunJobs()
  for i = #jobs, 1, -1 do
    local job = jobs[i]
    if job and job[1]() then
      table.remove(jobs, i)
      job[2]()
    end
  end
end

-- Forms die with the view they were loaded into.
function Forget() jobs, forms = {}, {} end

function Show(name, layer, fps)
  if not (forms[name] and IsAlive(forms[name])) then forms[name] = UI.LoadForm("", name, layer or 0) end
  UI.ShowForm(forms[name], layer or 0, fps)
end

function Hide(name)
  if forms[name] and IsAlive(forms[name]) then UI.HideForm(forms[name]) end
end
